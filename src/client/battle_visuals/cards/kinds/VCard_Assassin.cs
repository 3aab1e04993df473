using System.Numerics;

/// <summary>An assassin, which teleports through dark portals.</summary>
public sealed class VCard_Assassin : VCard_Teleporter
{
    protected override ConcreteFxLooped OpenPortal(Vector3 at) => pr_FxFactory.PlayAssassinTeleport(at);
    protected override void Splash(Vector3 at) => pr_FxFactory.PlayAssasinTeleportSplash(at);
}
