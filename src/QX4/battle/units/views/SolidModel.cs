namespace Zarn;

/// <summary>Adds a collider with the same shape to every visible part of a model, with the layer and tag of its own object.</summary>
public class SolidModel : SceneBehaviour
{
    [Stored] public Transform[] Parts = [];

    /// <summary>Size in metres by which a box around each part exceeds it on every side. Shots hit the box too; planes fly through it.</summary>
    [Stored] public Vector3 Margin;

    protected override void OnCreated()
    {
        foreach (var part in Parts)
        {
            var bounds = Bounds.Empty;
            foreach (var renderer in part.WorldObject.GetComponentsInChildren<MeshRenderer>(includeInactive: true))
            {
                (renderer.WorldObject.Layer, renderer.WorldObject.Tag) = (WorldObject.Layer, WorldObject.Tag);
                renderer.WorldObject.AddComponent<MeshCollider>().Mesh = renderer.Mesh;
                if (renderer.Mesh.Exists()) bounds.Add(renderer.Mesh.Bounds.Transformed(renderer.Transform.MatrixTo(part)));
            }

            if (Margin != default && !bounds.IsEmpty) AddHitBox(part, bounds);
        }
    }

    void AddHitBox(Transform part, Bounds bounds)
    {
        var box = new WorldObject("HitBox") { Layer = LayerMgr.Layer_VirtualTrigger }.AddComponent<BoxCollider>();
        box.Transform.SetParent(part, keepWorld: false);
        box.Center = bounds.Center;
        box.Size = bounds.Size + 2 * Margin;
        box.IsTrigger = true;
    }
}
