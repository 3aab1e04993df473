namespace GameModel;

/// <summary>Chooses the position at which a card or trap comes onto the field.</summary>
public interface ISavePlaceOnFieldFinder
{
    /// <summary>Keeps the position out of every search until all are unlocked.</summary>
    void PushLockedPosition(sPos pos);
    void UnlockAllPositions();
    /// <summary>Draws one random number when it finds a position, none when it does not.</summary>
    bool TryToGetFreePos(ePlayer player, eSavePlace savePlace, bool tryToUseEmpyCellsPlaces, out sPos resultPos);
    ISavePlaceOnFieldFinder CloneMe(int revisionNum, IModelContext_forCommands modelContext);
    bool IsCorrectRevision(int revisionNum);
    NetMessage Serialize();
}
