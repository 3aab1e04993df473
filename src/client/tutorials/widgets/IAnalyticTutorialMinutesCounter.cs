public interface IAnalyticTutorialMinutesCounter
{
    void Init(IProfileWrite prof);
}
