namespace GameModel;

/// <summary>Creates the ultimate that a player uses.</summary>
public interface IUltimatesFactory
{
    IUltimate? Create(IUltimateInfo ultimateInfo, ePlayer player, int playerLvl);
}

/// <summary>Creates ultimates. The derived class registers all types of them in <see cref="Init"/>.</summary>
public abstract class UltimatesFactory : IUltimatesFactory
{
    public delegate IUltimate dOnCreate(IUltimateInfo ultimateInfo, ePlayer player, int playerLvl);

    readonly Dictionary<eUltimate, dOnCreate> m_FactoryDict = [];

    protected UltimatesFactory() => Init();

    protected abstract void Init();

    protected void Push(eUltimate ultimateType, dOnCreate createFunc) => m_FactoryDict[ultimateType] = createFunc;

    public IUltimate? Create(IUltimateInfo ultimateInfo, ePlayer player, int playerLvl)
    {
        if (m_FactoryDict.TryGetValue(ultimateInfo.GetUltimateType(), out var create))
            return create(ultimateInfo, player, playerLvl);
        Assert.Check(false, $"UltimatesFactory.Create: unknown cell type {ultimateInfo.GetUltimateType()}");
        return null;
    }
}
