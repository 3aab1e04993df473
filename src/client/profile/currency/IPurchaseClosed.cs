namespace NetWork;

/// <summary>Ids from the start to the end, both included.</summary>
public interface IRange
{
    int pr_Start { get; set; }
    int pr_End { get; set; }
}

/// <summary>The transactions that were credited, as ranges of ids.</summary>
public interface IPurchaseClosed
{
    bool IsPurchaseClose(int id);
    void AddToClose(int id);
    IRange[] pr_Ranges { get; }
}
