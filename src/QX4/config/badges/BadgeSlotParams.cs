using System.Globalization;

namespace Zarn;

/// <summary>The badge slots of all planes.</summary>
public class BadgeSlotParams : DataAsset
{
    const float Least = 1; // what is smaller was never set

    /// <summary>Slots by plane.</summary>
    [Stored] public BadgeSlotDataDictionary SlotParams = [];

    /// <param name="slot">From 1 on.</param>
    /// <returns>Null for a slot without a place.</returns>
    [PublicApi]
    public BadgeSlotParamData? GetSlotParams(int planeId, int slot)
    {
        var slots = SlotParams.GetValueOrDefault(planeId.ToString(CultureInfo.InvariantCulture))?.list;
        if (slots == null || slot < 1 || slot > slots.Count) return null;
        var place = slots[slot - 1];
        return place.distance < Least || place.euler.Length() < Least ? null : place;
    }
}
