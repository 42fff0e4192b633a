namespace Zarn;

/// <summary>Converts names of planes and weapons in old data to ids.</summary>
[PublicApi]
public static class CompatibleHelper
{
    const int DefaultPlane = 101;

    static readonly Dictionary<string, int> planeCode2PlaneId = Number(
        (101, ["J7", "A10", "F4", "MIRAGE", "J10", "F16", "J5", "MIG19", "HARRIER", "Q5", "IAI", "BUCCANEER", "EL", "EA6B", "F4A", "MiG25A", "SAAB35B", "J7A", "A10A"]),
        (201, ["F35", "F14", "SU27", "TYPHOON", "RAFALE", "IDF", "SU37", "F14-2", "J8", "TORNADO", "JH7", "X29", "F117", "B2A", "F14D", "J10B", "Mig-29A", "SAB39", "F16D"]),
        (301, ["F22", "F15", "FA18", "F16XL", "SU47", "KFX", "T50", "F15-2", "X31", "SR71", "JF17", "F15S", "J10C", "ATD-X", "Su-35A", "J16", "TU22M"]),
        (401, ["YF-23", "J15", "J31", "J31S", "MIG144", "J15-2", "J20", "J20S", "F2201", "F20X", "SR72", "FA-Y37", "F22-2", "J20-2", "F35-K", "F22-K", "H20"]));

    static readonly Dictionary<string, int> weaponName2WeaponId = Number(
        (11, ["STDM", "HACM", "HVWM", "QAAM", "XMAA"]),
        (21, ["AGUN", "BGUN", "CGUN", "DGUN", "EGUN"]),
        (31, ["MG1", "MG2", "MG3", "MG4", "MG5"]),
        (51, ["OMAA"]));

    /// <summary>The id of a plane's code name; the first plane if it is unknown.</summary>
    public static int PlaneCode2Id(string? planeCode) => planeCode2PlaneId.GetValueOrDefault(planeCode ?? "", DefaultPlane);

    /// <summary>The id of a weapon's name; 0 if it is unknown.</summary>
    [PublicApi]
    public static int WeaponName2Id(string? weaponName) => weaponName2WeaponId.GetValueOrDefault(weaponName ?? "");

    /// <summary>Gives the names of each row consecutive ids.</summary>
    static Dictionary<string, int> Number(params ReadOnlySpan<(int First, string[] Names)> rows)
    {
        var ids = new Dictionary<string, int>();
        foreach (var (first, names) in rows)
            for (var i = 0; i < names.Length; i++)
                ids.Add(names[i], first + i);

        return ids;
    }
}
