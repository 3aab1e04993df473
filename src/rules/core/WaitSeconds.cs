/// <summary>Yielded by a coroutine that wants to continue after this number of seconds.</summary>
public sealed record WaitSeconds(double Seconds);
