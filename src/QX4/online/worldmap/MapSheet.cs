namespace WorldMap;

/// <summary>Creates a flat rectangle to draw and, if the object has a collider, to hit with rays.</summary>
[ExecutionOrder(StepOrder.First)]
public class MapSheet : SceneBehaviour
{
    /// <summary>Size in metres.</summary>
    [Stored] public Vector2 Size = Vector2.One;

    protected override void OnCreated()
    {
        var mesh = Meshes.Quad();
        mesh.Positions = [.. mesh.Positions.Select(corner => corner * new Vector3(Size, 1))];
        WorldObject.GetComponent<MeshRenderer>()!.Mesh = mesh;
        if (WorldObject.GetComponent<MeshCollider>().OrNull() is { } collider) collider.Mesh = mesh;
    }
}
