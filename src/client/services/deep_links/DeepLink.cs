namespace DeepLinking;

/// <summary>Access to the invite link with which the player has opened the game.</summary>
public static class DeepLink
{
    static IDeepLink? m_Inst;

    public static IDeepLink Inst => m_Inst = m_Inst.OrNone() ?? DeepLinkAndroid.Create() ?? DeepLinkFake.Create();
}
