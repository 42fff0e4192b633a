using System.Text.Json;

namespace RoomServer;

/// <summary>One plane with its weapons.</summary>
/// <param name="Weapons">By <see cref="WeaponSlot.Type"/>.</param>
sealed record Loadout(PropertySet Plane, PropertySet[] Weapons)
{
    /// <summary>Reads a loadout from the JSON form of the client's <c>AttrPack</c>.</summary>
    public static Loadout Read(JsonElement json)
    {
        PropertySet Set(string name, PropertyLayout layout) => PropertySet.Read(layout, json.Find(name) ?? throw new FormatException($"A plane has no {name}."));

        var loadout = new Loadout(Set("PlaneProperty", PropertyLayout.Plane), [.. WeaponSlot.All.Select(slot => Set(slot.Name, slot.Layout))]);
        return loadout.Plane["HP"] > 0 ? loadout : throw new FormatException("A plane has no hit points.");
    }
}
