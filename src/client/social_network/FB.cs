/// <summary>Gives access to the social network.</summary>
public static class FB
{
    static IFB? m_Inst;

    public static IFB GetInst() => m_Inst ??= CreateInst();

    static IFB CreateInst() => new FbIosManager(new WorldSocialSdk());
}
