namespace Zarn;

/// <summary>Turns its object towards the main camera.</summary>
[PublicApi]
public class LookAtCamera : SceneBehaviour
{
    protected override void OnUpdate()
    {
        if (Camera.Main.OrNull() is { } camera) Transform.LookAt(camera.Transform.Position);
    }
}
