/*
 * Maps a cannon's ID to the name of its muzzle flash; IDs outside 21 to 25 get "GunFireA".
 */
namespace Zarn;

/// <summary>Muzzle flashes by cannon.</summary>
public static class GunFireCfgData
{
    public static readonly Dictionary<int, string> Data = new()
    {
        [21] = "GunFireA",
        [22] = "GunFireB",
        [23] = "GunFireB",
        [24] = "GunFireC",
        [25] = "GunFireC",
    };

    public static string GetGunFire(int cannonId) => Data.GetValueOrDefault(cannonId, "GunFireA");
}
