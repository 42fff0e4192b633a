namespace OrrinEngine;

/// <summary>Shows a simpler model instead of its object while that is small in the picture.</summary>
public sealed class FarModel : SceneBehaviour
{
    /// <summary>The simpler model.</summary>
    [Stored] public WorldObject? Model { get; set; }

    /// <summary>Share of the picture's height below which it takes over.</summary>
    [Stored] public float Height { get; set; } = 0.06f;

    protected internal override void OnCreated()
    {
        if (!Model.Exists()) return;
        var near = WorldObject.GetComponentsInChildren<MeshRenderer>(includeInactive: true);
        var far = Engine.Instantiate(Model, Transform).GetComponentsInChildren<MeshRenderer>();
        var group = WorldObject.GetOrAddComponent<LodGroup>();
        group.Levels =
        [
            new LodLevel { Height = Height, Renderers = [.. near] },
            new LodLevel { Height = 0, Renderers = [.. far] },
        ];
        group.FitSize();
    }
}
