/// <summary>Icon of a card effect, with the number of remaining turns.</summary>
public sealed partial class VCardGui_bs : Component
{
    const int MAX_SHOWN_TURNS = 9;

    public Label m_Count = null!;
    eBloodsucker m_BsType;

    public eBloodsucker pr_BsType => m_BsType;

    public void Init(eBloodsucker type, int count)
    {
        m_BsType = type;
        UpdateCount(count);
    }

    public void UpdateCount(int count)
    {
        m_Count.Object.Active = count is >= 0 and <= MAX_SHOWN_TURNS;
        m_Count.Text = count.ToString(System.Globalization.CultureInfo.InvariantCulture);
    }
}
