namespace Zarn;

/// <summary>A product for scripts to fill and show. There is a class for each kind.</summary>
public abstract class IAPProduct(IAPType type)
{
    public string? productId;
    public float scale = 1;
    public string? price;
    public float price_CNY;
    public float price_USD;
    public int index;

    /// <summary>Names the product in <see cref="LocalizeUtils.GetIAPName"/>.</summary>
    public string? primaryKey;

    public int limitCnt;
    public string? currency;
    public List<IAPRes> ResList = [];
    public IAPType IAPType = type;

    public void AddRes(IAPRes res) => ResList.Add(res);

    public List<IAPRes> GetIAPResList() => ResList;
}
