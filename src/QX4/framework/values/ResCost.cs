using System.Globalization;

namespace Zarn;

/// <summary>A price: an amount of one currency or item.</summary>
public class ResCost
{
    /// <summary>The name of a <see cref="global::CostType"/>.</summary>
    public string CostType;
    public int CostValue;

    public ResCost(string costType, int costValue) => SetValue(costType, costValue);

    /// <summary>Parses "gold:100". Without a colon, the price is 0 of "none" and a line is logged.</summary>
    public ResCost(string? costStr)
    {
        if (costStr?.Split(':', 2) is [var type, var value])
        {
            SetValue(type, int.TryParse(value, CultureInfo.InvariantCulture, out var amount) ? amount : 0);
            return;
        }

        SetValue(nameof(global::CostType.none), 0);
        Log.Exception(new FormatException($"\"{costStr}\" is no price like gold:100."));
    }

    public bool IsFree => CostValue < 1;

    public static ResCost FromString(string? costStr) => new(costStr);

    [PublicApi]
    public static ResCost ScaleResCost(ResCost originCost, int scale) => new(originCost.CostType, originCost.CostValue * scale);

    public void SetValue(string costType, int costValue) => (CostType, CostValue) = (costType, costValue);

    public override string ToString() => $"{CostType}:{CostValue}";
}
