namespace OrrinEngine;

/// <summary>Shows simpler renderers (levels of detail) the smaller an object appears, and finally none.</summary>
public sealed class LodGroup : SceneBehaviour
{
    [Stored] List<LodLevel> levels = [];

    /// <summary>The object's diameter in metres, from which its height on the screen is computed.</summary>
    [Stored]
    public float Size { get; set; } = 1;

    /// <summary>The levels of detail, finest first.</summary>
    public IReadOnlyList<LodLevel> Levels
    {
        get => levels;
        set
        {
            Assign(null);
            levels = [.. value];
            if (IsOn) Assign(this);
        }
    }

    /// <summary>Sets <see cref="Size"/> from the renderers of the finest level.</summary>
    public void FitSize()
    {
        if (levels.Count == 0) return;
        var box = Bounds.Empty;
        foreach (var renderer in levels[0].Renderers) box.Add(renderer.Bounds);
        var size = box.Size;
        Size = MathF.Max(size.X, MathF.Max(size.Y, size.Z));
    }

    protected internal override void OnEnabled() => Assign(this);

    protected internal override void OnDisabled() => Assign(null);

    /// <summary>The level to show where the object fills that share of the picture's height; past the last one there is none.</summary>
    internal int LevelFor(float height)
    {
        var level = 0;
        while (level < levels.Count && height < levels[level].Height) level++;
        return level;
    }

    internal bool Shows(Renderer renderer, Camera camera)
    {
        var level = LevelFor(camera.HeightShare(Transform.Position, Size * Quality.Current.DetailBias));
        return level < levels.Count && levels[level].Renderers.Contains(renderer);
    }

    void Assign(LodGroup? group)
    {
        foreach (var level in levels)
            foreach (var renderer in level.Renderers)
                if (renderer.Exists())
                    renderer.Lod = group;
    }
}
