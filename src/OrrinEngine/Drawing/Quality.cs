namespace OrrinEngine;

/// <summary>The quality levels that a player can choose from, cheapest first.</summary>
public static class Quality
{
    public static IReadOnlyList<QualityLevel> Levels { get; } =
    [
        new("Fastest") { RenderScale = 0.5f, HasEdgeFilter = false, TerrainErrorPixels = 5, Density = 0.4f, DetailBias = 0.5f },
        new("Fast") { RenderScale = 0.75f, Density = 0.7f, DetailBias = 0.7f },
        new("Simple"),
        new("Good") { BlendsMipmaps = true, Anisotropy = 2, TerrainErrorPixels = 2, Density = 1.2f },
        new("Beautiful") { Samples = 2, BlendsMipmaps = true, Anisotropy = 4, TerrainErrorPixels = 1.5f, Density = 1.5f, DetailBias = 1.5f, HasExtraPasses = true },
        new("Fantastic") { Samples = 4, HasEdgeFilter = false, BlendsMipmaps = true, Anisotropy = 8, TerrainErrorPixels = 1, Density = 2, DetailBias = 2, HasExtraPasses = true },
        new("Ultra") { Samples = 8, HasEdgeFilter = false, BlendsMipmaps = true, Anisotropy = 16, TerrainErrorPixels = 1, Density = 2.5f, DetailBias = 3, HasExtraPasses = true },
    ];

    const string Preference = "engine.quality";

    static int level;

    /// <summary>Index of the current level in <see cref="Levels"/>. A change is saved for the next start.</summary>
    public static int Level
    {
        get => level;
        set
        {
            level = Math.Clamp(value, 0, Levels.Count - 1);
            Preferences.SetInt(Preference, level);
            Changed?.Invoke();
        }
    }

    public static QualityLevel Current => Levels[level];

    public static event Action? Changed;

    /// <summary>Takes the level the player chose, or one that suits the machine as long as there is none.</summary>
    internal static void Start()
    {
        var suitable = Choose(Gpu.IsSoftware, Environment.ProcessorCount);
        level = Math.Clamp(Preferences.GetInt(Preference, suitable), 0, Levels.Count - 1);
        Log.Info($"{Gpu.RendererName}: quality \"{Current.Name}\".");
    }

    /// <summary>The quality level for a machine. A software renderer has to save pixels, a real graphics card has room to spare.</summary>
    internal static int Choose(bool isSoftware, int cores) => !isSoftware ? 5 : cores >= 8 ? 2 : 1;

    [ResetState]
    static void Reset()
    {
        level = 2;
        Changed = null;
    }
}
