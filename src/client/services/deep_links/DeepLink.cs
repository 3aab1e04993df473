namespace DeepLinking;

public static class DeepLink
{
    static IDeepLink? m_Inst;

    public static IDeepLink Inst => m_Inst = m_Inst.OrNone() ?? DeepLinkAndroid.Create() ?? DeepLinkFake.Create();
}
