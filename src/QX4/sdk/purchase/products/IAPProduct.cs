namespace Zarn;

/// <summary>Base of products, which scripts fill and show. Each kind has its own class.</summary>
public abstract class IAPProduct(IAPType type)
{
    public string? productId;
    public float scale = 1;
    public string? price;
    public float price_CNY;
    public float price_USD;
    public int index;

    /// <summary>The product's id, with which <see cref="LocalizeUtils.GetIAPName"/> finds its name.</summary>
    public string? primaryKey;

    public int limitCnt;
    public string? currency;
    public List<IAPRes> ResList = [];
    public IAPType IAPType = type;

    public void AddRes(IAPRes res) => ResList.Add(res);

    public List<IAPRes> GetIAPResList() => ResList;
}
