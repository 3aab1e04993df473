namespace NetWork;

/// <summary>A range of ids. Both ends belong to it.</summary>
public interface IRange
{
    int pr_Start { get; set; }
    int pr_End { get; set; }
}

/// <summary>The store purchases whose goods the player has received, as ranges of transaction ids.</summary>
public interface IPurchaseClosed
{
    bool IsPurchaseClose(int id);
    void AddToClose(int id);
    IRange[] pr_Ranges { get; }
}
