/// <summary>Soft assertions of the room's side, whose owner decides where the text goes.</summary>
public sealed class AssertPIO(AssertPIO.dOnAssert? onAssert)
{
    public delegate void dOnAssert(string msg);

    readonly dOnAssert? m_OnAssert = onAssert;

    public void Check(bool term, string? msg)
    {
        if (!term)
            m_OnAssert?.Invoke("[Assert ] : " + msg);
    }
}
