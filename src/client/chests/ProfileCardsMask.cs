/// <summary>The cards that the player owns now, kept to tell later which of them a reward brought.</summary>
public sealed class ProfileCardsMask
{
    readonly IProfCardInfoWrite[] m_Cards = ProfileManager.Inst?.MyProf.pr_Card.pr_Cards ?? [];

    public bool IsCardExist(eCard card) => Array.Exists(m_Cards, owned => owned.pr_CardType == card);
}
