namespace GameModel;

/// <summary>Strikes without a push, then steps aside.</summary>
public sealed class Card_Goblin : SideStepper;
