/// <summary>Yielded by a stepped task that wants to go on after this many seconds.</summary>
public sealed record WaitSeconds(double Seconds);
