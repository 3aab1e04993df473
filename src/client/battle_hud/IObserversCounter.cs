/// <summary>Shows how many people watch.</summary>
public interface IObserversCounter
{
    void Init(IGameObservers gameObserver);
}
