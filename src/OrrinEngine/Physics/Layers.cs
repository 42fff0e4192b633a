namespace OrrinEngine;

/// <summary>Names for the 32 layers that objects can be on. Masks of rays and cameras use them.</summary>
public static class Layers
{
    /// <summary>A mask of all layers.</summary>
    public const int All = -1;

    static readonly List<string> names = ["Default", "UI", "Terrain", "Water", "Building"];

    public static IReadOnlyList<string> Names => names;

    /// <summary>Adds the game's layers to those of the engine, up to 32 in all. Existing names keep their numbers.</summary>
    public static void Define(params ReadOnlySpan<string> added)
    {
        foreach (var name in added)
        {
            if (names.Contains(name)) continue;
            if (names.Count == 32) throw new InvalidOperationException($"There is no room for the layer \"{name}\".");
            names.Add(name);
        }
    }

    /// <summary>The number of a layer; -1 if there is none with that name.</summary>
    public static int IndexOf(string name) => names.IndexOf(name);

    public static string NameOf(int layer) => layer >= 0 && layer < names.Count ? names[layer] : "";

    /// <summary>A bit mask of layers. Unknown names are logged and ignored.</summary>
    public static int Mask(params ReadOnlySpan<string> layers)
    {
        var mask = 0;
        foreach (var name in layers)
        {
            var index = IndexOf(name);
            if (index < 0)
                Log.Error($"There is no layer \"{name}\".");
            else
                mask |= 1 << index;
        }

        return mask;
    }
}
