namespace OrrinEngine;

/// <summary>Shows a simpler model instead of its object while that is small in the picture.</summary>
public sealed class FarModel : SceneBehaviour
{
    /// <summary>The simpler model.</summary>
    [Stored] public WorldObject? Model { get; set; }

    /// <summary>Share of the picture's height below which it takes over.</summary>
    [Stored] public float Height { get; set; } = 0.06f;

    /// <summary>The simpler model as it hangs below the object.</summary>
    public WorldObject? Copy { get; private set; }

    /// <summary>A renderer that has come later gives way to the simpler model too.</summary>
    public void AddNear(Renderer renderer)
    {
        if (!Copy.Exists()) return;
        var group = GetComponent<LodGroup>()!;
        group.Levels[0].Renderers.Add(renderer);
        group.Levels = group.Levels;
    }

    /// <summary>The object shows itself at any size from now on.</summary>
    public void Remove()
    {
        if (!Copy.Exists()) return;
        GetComponent<LodGroup>()!.Levels = [];
        Engine.DestroyNow(GetComponent<LodGroup>());
        Engine.DestroyNow(Copy);
    }

    protected internal override void OnCreated()
    {
        if (!Model.Exists()) return;
        var near = WorldObject.GetComponentsInChildren<MeshRenderer>(includeInactive: true);
        Copy = Engine.Instantiate(Model, Transform);
        var far = Copy.GetComponentsInChildren<MeshRenderer>();
        var group = WorldObject.GetOrAddComponent<LodGroup>();
        group.Levels =
        [
            new LodLevel { Height = Height, Renderers = [.. near] },
            new LodLevel { Height = 0, Renderers = [.. far] },
        ];
        group.FitSize();
    }
}
