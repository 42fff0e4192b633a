namespace Zarn;

/// <summary>Holds the unseen body of hot air behind a flame, for the pass that lets the picture shimmer there.</summary>
public class ChromakeyLoader : SceneBehaviour
{
    /// <summary>The body hangs below it; its own object unless set.</summary>
    [Stored] public Transform? rootTrans;

    Transform? chromakeyTrans;

    /// <summary>Switched off, so that no camera draws them.</summary>
    public MeshRenderer[]? RenderersForDistort { get; set; }

    /// <summary>Loads the body once; later calls only place it.</summary>
    public void LoadChromakeyWorldObject(string? name, Vector3 pos, Vector3 euler, Vector3 scale)
    {
        if (string.IsNullOrEmpty(name)) return;
        if (!chromakeyTrans.Exists())
        {
            if (Loader.GameEctPrefabLoader(name).OrNull() is not { } template) return;
            rootTrans = rootTrans.OrNull() ?? Transform;
            chromakeyTrans = Engine.Instantiate(template, rootTrans).Transform;
        }

        (chromakeyTrans.LocalPosition, chromakeyTrans.LocalEuler, chromakeyTrans.LocalScale) = (pos, euler, scale);
        RenderersForDistort = [.. chromakeyTrans.WorldObject.GetComponentsInChildren<MeshRenderer>()];
        foreach (var renderer in RenderersForDistort) renderer.Enabled = false;
    }
}
