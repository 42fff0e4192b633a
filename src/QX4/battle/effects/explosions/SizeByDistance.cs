namespace Zarn;

/// <summary>
/// Scales a pooled effect by its distance from the camera when it starts. At its real size, a hit at 1,000 metres would be only a few pixels wide,
/// and an explosion close to the missile camera would fill the picture.
/// </summary>
[ExecutionOrder(StepOrder.Camera + 10)] // before its particle systems emit
public class SizeByDistance : SceneBehaviour
{
    const float SmallestFactor = 0.3f;

    /// <summary>The distance in metres at which the effect has its real size. The size depends on the square root of the distance.</summary>
    [Stored] public float TrueSizeAt = 200;

    [Stored] public float LargestFactor = 3;

    bool isScaled;

    protected override void OnEnabled() => isScaled = false;

    /// <summary>Sets the scale after the pool has activated the effect, because the pool resets it for each use.</summary>
    protected override void OnLateUpdate()
    {
        if (isScaled || EffectView.Camera.OrNull() is not { } camera) return;
        isScaled = true;
        var zoom = MathF.Max(1, CameraManager.normalFieldView / camera.FieldOfView);
        var seemingDistance = Vector3.Distance(Transform.Position, camera.Transform.Position) / zoom;
        Transform.LocalScale *= Math.Clamp(MathF.Sqrt(seemingDistance / TrueSizeAt), SmallestFactor, LargestFactor);
    }
}
