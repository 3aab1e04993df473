public interface IOpponentTurnMessage
{
    void HideAndDestroy();
}
