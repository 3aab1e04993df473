/// <summary>What the store says of a product.</summary>
public interface IJX_PurchaseInfo
{
    string GetPurchaseId();
    string GetTitle();
    string GetDescription();
    string GetCountryCode();
    string GetCurrenctyCode();
    string GetCurrencySumbol();

    /// <summary>With its currency, as players read it.</summary>
    string GetPrice();

    string GetPriceMulX(int xVal);
    decimal GetPriceDecimal();
}
