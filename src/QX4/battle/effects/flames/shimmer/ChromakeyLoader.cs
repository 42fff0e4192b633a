namespace Zarn;

/// <summary>Holds the invisible hot-air body behind a flame, where the heat shimmer is drawn.</summary>
public class ChromakeyLoader : SceneBehaviour
{
    /// <summary>The parent of the body; by default the component's object.</summary>
    [Stored] public Transform? rootTrans;

    Transform? chromakeyTrans;

    /// <summary>The renderers of the body. They are disabled, so that cameras don't draw them.</summary>
    public MeshRenderer[]? RenderersForDistort { get; set; }

    /// <summary>Loads the body. Later calls only move it.</summary>
    public void LoadChromakeyWorldObject(string? name, Vector3 pos, Vector3 euler, Vector3 scale)
    {
        if (string.IsNullOrEmpty(name)) return;
        if (!chromakeyTrans.Exists())
        {
            if (Loader.GameEctPrefabLoader(name).OrNull() is not { } template) return;
            rootTrans = rootTrans.OrNull() ?? Transform;
            chromakeyTrans = Engine.Instantiate(template, rootTrans).Transform;
        }

        chromakeyTrans.LocalPosition = pos;
        chromakeyTrans.LocalEuler = euler;
        chromakeyTrans.LocalScale = scale;
        RenderersForDistort = [.. chromakeyTrans.WorldObject.GetComponentsInChildren<MeshRenderer>()];
        foreach (var renderer in RenderersForDistort) renderer.Enabled = false;
    }
}
