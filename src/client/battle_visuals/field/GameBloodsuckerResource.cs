using System.Numerics;

/// <summary>Creates the views of one kind of card effect.</summary>
public interface IGameBloodsuckerResource
{
    eBloodsucker pr_BloodsuckerType { get; }
    VBloodsuckerBase? TryCreate(eBloodsucker bloodsucker, Vector3 worldPos);
}

/// <summary>Holds the template for the views of one kind of card effect.</summary>
public sealed class GameBloodsuckerResource : GameResource<eBloodsucker, VBloodsuckerBase>, IGameBloodsuckerResource
{
    public VBloodsuckerBase? m_BloodsuckerPrefab;
    public eBloodsucker m_Bludsucker = eBloodsucker._END;

    public eBloodsucker pr_BloodsuckerType => m_Bludsucker;
    protected override VBloodsuckerBase? Prefab => m_BloodsuckerPrefab;
    protected override eBloodsucker Kind => m_Bludsucker;
    protected override bool IsKindSet => m_Bludsucker != eBloodsucker._END;
    protected override bool Push(IVisualGameFactory factory) => factory.Push(this);
    protected override void Pop(IVisualGameFactory factory) => factory.Pop(this);
    public override string ToString() => m_Bludsucker.ToString();

    public VBloodsuckerBase? TryCreate(eBloodsucker bloodsucker, Vector3 worldPos)
    {
        var view = TryCreate(bloodsucker);
        if (view is not null)
            (view.Object.Position, view.Object.Rotation) = (worldPos, 0);
        return view;
    }

    public static IGameBloodsuckerResource? TryCreateResource(eBloodsucker bloodsucker) => TryCreateResource<GameBloodsuckerResource>("ConcreteBloodsucker/VBS_", BloodsuckerEnumConvert.ToString(bloodsucker),
        (resource, prefab) => (resource.m_BloodsuckerPrefab, resource.m_Bludsucker) = (prefab, bloodsucker));
}
