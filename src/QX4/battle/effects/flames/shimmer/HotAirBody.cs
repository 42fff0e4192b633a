namespace Zarn;

/// <summary>Gives the renderer beside it the form of a ball a metre wide, which its object's scale stretches.</summary>
public class HotAirBody : SceneBehaviour
{
    static readonly Mesh ball = Meshes.Sphere(0.5f, segments: 8);

    protected override void OnCreated() => GetComponent<MeshRenderer>()!.Mesh = ball;
}
