/// <summary>Rotates its object about its own z axis.</summary>
public class GlowRotate : SceneBehaviour
{
    /// <summary>Degrees per second.</summary>
    [Stored] public float speed = 2;

    /// <summary>False reverses the rotation. Despite its name, true looks anticlockwise on a page; stored pages rely on that.</summary>
    [Stored] public bool isClockwise = true;

    protected override void OnUpdate() => Transform.Rotate(new Vector3(0, 0, (isClockwise ? speed : -speed) * Time.Delta));
}
