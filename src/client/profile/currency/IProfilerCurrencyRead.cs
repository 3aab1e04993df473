using Deffered;
using NetWork;

namespace Prof;

public interface IProfilerCurrencyRead
{
    IValueRead<int> pr_Crystal { get; }
    IValueRead<int> pr_Gold { get; }
}

public interface IProfilerCurrencyWrite : IProfilerCurrencyRead
{
    new IValueWriteTarget<int, eCrystalTarget> pr_Crystal { get; }
    new IValueWriteTarget<int, eGoldTarget> pr_Gold { get; }
    IValueRead<int> IProfilerCurrencyRead.pr_Crystal => pr_Crystal;
    IValueRead<int> IProfilerCurrencyRead.pr_Gold => pr_Gold;

    /// <summary>Store purchases that were credited and must not be again.</summary>
    IPurchaseClosed pr_PurchaseClosed { get; }

    bool pr_IsHavePurchases { get; }
}
