/// <summary>Remembers which cards the player owned when this object was created, so that a reward's new cards can be recognised later.</summary>
public sealed class ProfileCardsMask
{
    readonly IProfCardInfoWrite[] m_Cards = ProfileManager.Inst?.MyProf.pr_Card.pr_Cards ?? [];

    public bool IsCardExist(eCard card) => Array.Exists(m_Cards, owned => owned.pr_CardType == card);
}
