/// <summary>Turns its object about its own z axis.</summary>
public class GlowRotate : SceneBehaviour
{
    /// <summary>Degrees a second.</summary>
    [Stored] public float speed = 2;

    /// <summary>False negates the speed.</summary>
    [Stored] public bool isClockwise = true;

    protected override void OnUpdate() => Transform.Rotate(new Vector3(0, 0, (isClockwise ? speed : -speed) * Time.Delta));
}
