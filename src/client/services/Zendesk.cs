/// <summary>The support desk. There is none to be reached yet.</summary>
public static class Zendesk
{
    public static ISupport? Inst => null;
}
