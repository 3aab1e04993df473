using NetWork;
using Prof;

public interface IComputerBuild
{
    void Init(INet net, IProfileWrite prof, ICounterTimeStamp counterTimeStamp);
}

/// <summary>Promo codes. No window asks for one yet.</summary>
public sealed class ComputerBuild : IComputerBuild
{
    public static IComputerBuild Inst { get; } = new ComputerBuild();

    public void Init(INet net, IProfileWrite prof, ICounterTimeStamp counterTimeStamp) { }
}
