namespace Zarn;

/// <summary>A coat that one pilot can wear.</summary>
public class PilotCoatCfgItem
{
    /// <summary>The <see cref="Type"/> of the coat that a pilot always has.</summary>
    public const int CoatTypeDefault = 0;

    public int Type;

    /// <summary>The pilot.</summary>
    public int Suit;
    public List<PilotCoatCfgAttrAddItem> AddAttr = [];
}
