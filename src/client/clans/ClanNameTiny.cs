/// <summary>A label that names a player's clan, or says that he has none.</summary>
public sealed class ClanNameTiny : Component
{
    public void Init(string? clanName) => Get<Label>()!.Text = OpponentInfo.ClanNameOf(clanName);
}
