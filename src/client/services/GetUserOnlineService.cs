using NetWork;

public interface IGetUserOnlineService
{
    void Init(INet net);
}

/// <summary>Which friends play now. Nobody asks yet.</summary>
public sealed class GetUserOnlineService : IGetUserOnlineService
{
    public static IGetUserOnlineService Inst { get; } = new GetUserOnlineService();

    public void Init(INet net) { }
}
