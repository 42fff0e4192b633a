namespace Zarn;

/// <summary>Creates a sphere with a diameter of one metre for the renderer on the same object, whose scale stretches it.</summary>
public class HotAirBody : SceneBehaviour
{
    static readonly Mesh ball = Meshes.Sphere(0.5f, segments: 8);

    protected override void OnCreated() => GetComponent<MeshRenderer>()!.Mesh = ball;
}
