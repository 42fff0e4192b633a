namespace Zarn;

/// <summary>Gives every visible part of a model a collider of the same form, on the layer and with the tag of its own object.</summary>
public class SolidModel : SceneBehaviour
{
    [Stored] public Transform[] Parts = [];

    protected override void OnCreated()
    {
        foreach (var part in Parts)
            foreach (var renderer in part.WorldObject.GetComponentsInChildren<MeshRenderer>(includeInactive: true))
            {
                (renderer.WorldObject.Layer, renderer.WorldObject.Tag) = (WorldObject.Layer, WorldObject.Tag);
                renderer.WorldObject.AddComponent<MeshCollider>().Mesh = renderer.Mesh;
            }
    }
}
