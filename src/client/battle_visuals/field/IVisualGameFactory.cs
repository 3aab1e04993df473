using System.Numerics;

/// <summary>Makes the views of the field, each from its kind's template.</summary>
public interface IVisualGameFactory
{
    /// <summary>False when the kind has its template already.</summary>
    bool Push(IGameCardResource resource);
    void Pop(IGameCardResource resource);
    bool Push(IGameCellResource resource);
    void Pop(IGameCellResource resource);
    bool Push(IGameHolidayObjResource resource);
    void Pop(IGameHolidayObjResource resource);
    bool Push(IGameBloodsuckerResource resource);
    void Pop(IGameBloodsuckerResource resource);

    /// <summary>Null when the kind has no template; likewise below.</summary>
    VCardBase? TryCreateRes(eCard card, SceneObject parent, Vector2 pos);
    VCellBase? TryCreateRes(eCell cell);
    VBloodsuckerBase? TryCreateRes(eBloodsucker bloodsucker, Vector3 worldPos);
    VHolidayEventObjBase? TryCreateRes(eHolidayEventObj objType);
}
