namespace GameModel;

/// <summary>What a battle tells the strategies of its season.</summary>
public interface IHolidayCustomEvents
{
    /// <summary>A card died whose death counts for its player's defeat.</summary>
    void OnCardWithSkullKilled(sPos pos);
    /// <summary>The card was hurt by another in an attack.</summary>
    void OnCardAttack(ICard card);
    void OnCardKilled(ICard card);
    void OnPlayerTurnStart();
    void OnCmdAttackStart();
    void OnCmdAttackEnd();
    void OnCmdUltStart();
    void OnCmdUltEnd();
}

public interface IHolidayEventsManager : IHolidayCustomEvents
{
    NetMessage Serialize();
    IHolidayEventsManager CloneMe(IModelContext_forCommands modelContext);
}
