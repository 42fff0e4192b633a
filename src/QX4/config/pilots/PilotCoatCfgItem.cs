namespace Zarn;

/// <summary>A coat that one pilot can wear.</summary>
public class PilotCoatCfgItem
{
    /// <summary>The <see cref="Type"/> of default coats, which every pilot has.</summary>
    public const int CoatTypeDefault = 0;

    public int Type;

    /// <summary>The pilot who can wear the coat.</summary>
    public int Suit;
    public List<PilotCoatCfgAttrAddItem> AddAttr = [];
}
