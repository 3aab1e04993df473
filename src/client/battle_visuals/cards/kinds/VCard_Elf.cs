using System.Numerics;

/// <summary>An elf, which teleports through green portals.</summary>
public sealed class VCard_Elf : VCard_Teleporter
{
    protected override ConcreteFxLooped OpenPortal(Vector3 at) => pr_FxFactory.PlayElfTeleport(at);
    protected override void Splash(Vector3 at) => pr_FxFactory.PlayElfTeleportSplash(at);
}
