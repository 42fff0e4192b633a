namespace OrrinEngine;

/// <summary>The named layers that objects lie on, for masks of rays and cameras.</summary>
public static class Layers
{
    /// <summary>A mask of all layers.</summary>
    public const int All = -1;

    static readonly List<string> names = ["Default", "UI", "Terrain", "Water", "Building"];

    public static IReadOnlyList<string> Names => names;

    /// <summary>Adds layers of the game to those of the engine; there is room for 32. Known names stay as they are.</summary>
    public static void Define(params ReadOnlySpan<string> added)
    {
        foreach (var name in added)
        {
            if (names.Contains(name)) continue;
            if (names.Count == 32) throw new InvalidOperationException($"There is no room for the layer \"{name}\".");
            names.Add(name);
        }
    }

    /// <summary>The number of a layer, or -1 when there is none of that name.</summary>
    public static int IndexOf(string name) => names.IndexOf(name);

    public static string NameOf(int layer) => layer >= 0 && layer < names.Count ? names[layer] : "";

    /// <summary>The mask of some layers; unknown names add nothing and are logged.</summary>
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
