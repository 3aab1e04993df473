using System.Numerics;

namespace VManager;

/// <summary>The views on the field by the ids of what they show.</summary>
public interface IVField
{
    IVCard_internal? GetCard(int id);
    IVCell_internal? GetCell(int id);

    /// <summary>Those that exist, in this order.</summary>
    IVCard_internal[] GetCards(int[] ids);
    IVCell_internal[] GetCells(int[] ids);
    IVBloodsucker_internal? GetBloodsucker(int id);
    IVCard_internal[] GetAllCards();
    IVCell_internal[] GetAllCells();
    IVCard_internal? FindCard(int x, int y);
    IVCell_internal? FindCell(int x, int y);
}

public interface IVFieldWrite : IVField
{
    IVCard_internal? CreateCard(int id, eCard card, Vector2 pos);

    /// <summary>False when there is no such view; likewise below.</summary>
    bool DestroyCard(int id, bool isImmediatly, eCardDestroy destroyType);

    /// <summary>Forgets the view, which then ends by itself.</summary>
    void RemoveCardFromField(int id);
    IVCell_internal? CreateCell(int id, eCell cell);
    bool DestroyCell(int id, bool isImmediatly);
    void RemoveCellFromField(int id);
    IVBloodsucker_internal? CreateBloodsucker(IVBloodsuckerEventManager_internal evManager, int id, int cardId, eBloodsucker bloodsucker);
    bool DestroyBloodsucker(int id, bool isImmediatly);
    IVHolidayEventObj_internal? CreateHolidayObj(int id, eHolidayEventObj objType);
    bool DestroyHolidayObj(int id, bool isImmediatly);

    /// <summary>What players collect leaves the traps below it in sight. For whenever either has come or gone.</summary>
    void UncoverCells();

    /// <summary>Removes everything at once.</summary>
    void Refresh();
}
