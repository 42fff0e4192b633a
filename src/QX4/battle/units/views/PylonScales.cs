/*
 * Looks up a missile's scale by the plane's name and the pylon's index, with 1 for planes that
 * aren't listed.
 */
namespace Zarn;

/// <summary>How large missiles look on planes that are modelled smaller or larger than they are.</summary>
static class PylonScales
{
    static readonly Dictionary<string, float[]> scales = new()
    {
        ["F2201"] = [0.9f, 0.9f, 0.9f],
        ["F22-2"] = [0.9f, 0.9f, 0.9f],
        ["F22"] = [0.9f, 0.9f, 0.9f],
        ["F22K"] = [0.9f, 0.9f, 0.9f],
        ["H20"] = [0.7f, 0.7f, 0.7f],
        ["J20K"] = [0.7f, 0.7f, 0.7f],
        ["YF-23"] = [0.8f, 0.8f, 0.8f],
        ["F35"] = [0.8f, 0.8f, 0.8f],
        ["J5"] = [1, 1, 0.9f],
        ["Q5"] = [1, 1, 0.9f],
        ["MIG19"] = [1, 1, 0.9f],
        ["SR71"] = [0.7f, 0.7f, 0.5f],
        ["SR72"] = [0.7f, 0.7f, 0.5f],
        ["F35K"] = [0.75f, 0.75f, 0.75f],
        ["RAFALE2"] = [0.65f, 0.65f, 0.65f],
        ["B2A"] = [0.5f, 0.5f, 0.5f],
    };

    /// <summary>
    /// Names must match exactly. For listed planes the index must be 0 to 2, or the array access
    /// throws; "J5" gives 1 at 0 and 0.9 at 2.
    /// </summary>
    public static float Of(string plane, int pylon) => scales.TryGetValue(plane, out var own) ? own[pylon] : 1;
}
