/// <summary>Shows the battle's clock.</summary>
public interface IVisualGameTimer
{
    void Init(IGameTimer gameTimer);
}
