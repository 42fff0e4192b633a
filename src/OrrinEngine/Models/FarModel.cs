namespace OrrinEngine;

/// <summary>Shows a low-detail model instead of its object while that appears small on the screen.</summary>
public sealed class FarModel : SceneBehaviour
{
    /// <summary>The template of the low-detail model.</summary>
    [Stored] public WorldObject? Model { get; set; }

    /// <summary>Share of the screen's height below which the low-detail model is shown.</summary>
    [Stored] public float Height { get; set; } = 0.06f;

    /// <summary>The instance of the low-detail model below the object.</summary>
    public WorldObject? Copy { get; private set; }

    /// <summary>Adds a renderer that was created later, so that it is hidden too while the low-detail model is shown.</summary>
    public void AddNear(Renderer renderer)
    {
        if (!Copy.Exists()) return;
        var group = GetComponent<LodGroup>()!;
        group.Levels[0].Renderers.Add(renderer);
        group.Levels = group.Levels;
    }

    /// <summary>Removes the low-detail model: the object is shown at any size from now on.</summary>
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
