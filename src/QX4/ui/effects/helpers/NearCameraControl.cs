namespace Zarn;

/// <summary>Copies the settings of a distant camera to the one on its object, which draws right after it.</summary>
[ExecutionOrder(StepOrder.Camera + 1)]
public class NearCameraControl : SceneBehaviour
{
    [Stored] public Camera? farCamera;

    protected override void OnLateUpdate()
    {
        if (farCamera.Exists() && GetComponent<Camera>().OrNull() is { } near)
        {
            near.Enabled = farCamera.Enabled;
            near.FieldOfView = farCamera.FieldOfView;
            near.Depth = farCamera.Depth + 1;
        }
    }
}
