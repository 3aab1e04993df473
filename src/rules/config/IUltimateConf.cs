using NetWork;

namespace ProfConfig;

public interface IUltimateConf
{
    /// <summary>By the player level that unlocks them.</summary>
    eUltimate[] pr_AllUltimates { get; }

    /// <summary>Null, with a report, for what is no ultimate.</summary>
    IConcreteUltimate? GetUltimate(eUltimate ult);
}

public interface IConcreteUltimate
{
    eUltimate pr_Ultimate { get; }
    int pr_Mana { get; }
    int pr_Level { get; }
    T? ToConcrete<T>() where T : class;
    ICardOption[] GetCardOptions(int level);

    /// <summary>The growth between two player levels; <paramref name="val"/> from 0 to 1 is how much of it to show.</summary>
    ICardOption[] GetCardOptionsInterpolate(int lastLevel, int newLevel, float val);
}

interface IConcreteUltimate_internal
{
    void Init(IDataObject dataObject);
}
