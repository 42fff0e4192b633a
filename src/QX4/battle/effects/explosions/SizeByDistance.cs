namespace Zarn;

/// <summary>
/// Scales a pooled effect by its distance from the camera when it starts. At its true size a hit at 1,000 metres is a few pixels wide, and a kill
/// in front of the missile camera whites out the picture.
/// </summary>
[ExecutionOrder(StepOrder.Camera + 10)] // before its particle systems emit
public class SizeByDistance : SceneBehaviour
{
    const float SmallestFactor = 0.3f;

    /// <summary>Metres at which the effect has its true size; the size follows the square root of the distance.</summary>
    [Stored] public float TrueSizeAt = 200;

    [Stored] public float LargestFactor = 3;

    bool isScaled;

    protected override void OnEnabled() => isScaled = false;

    /// <summary>The pool sets the scale anew for each use, after it has switched the effect on.</summary>
    protected override void OnLateUpdate()
    {
        if (isScaled || EffectView.Camera.OrNull() is not { } camera) return;
        isScaled = true;
        var zoom = MathF.Max(1, CameraManager.normalFieldView / camera.FieldOfView);
        var seemingDistance = Vector3.Distance(Transform.Position, camera.Transform.Position) / zoom;
        Transform.LocalScale *= Math.Clamp(MathF.Sqrt(seemingDistance / TrueSizeAt), SmallestFactor, LargestFactor);
    }
}
