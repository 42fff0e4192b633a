/// <summary>The kinds of short messages.</summary>
public enum TipsType
{
    Common = 0,
    Warning = 1,
    IAP = 2,
    Recycle = 3,
    CommonBuy = 4,
    None = 5,
}
