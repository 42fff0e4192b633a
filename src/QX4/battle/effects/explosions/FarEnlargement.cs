namespace Zarn;

/// <summary>
/// Enlarges a pooled effect that starts far from the camera. Fights happen at 500 to 2,000 metres, where a hit of its true size is a few pixels wide.
/// </summary>
[ExecutionOrder(StepOrder.Camera + 10)] // before its particle systems emit
public class FarEnlargement : SceneBehaviour
{
    /// <summary>Metres up to which the effect has its true size. Beyond, it grows with the square root of the distance.</summary>
    [Stored] public float TrueSizeWithin = 200;

    [Stored] public float LargestFactor = 3;

    bool isScaled;

    protected override void OnEnabled() => isScaled = false;

    /// <summary>The pool sets the scale anew for each use, after it has switched the effect on.</summary>
    protected override void OnLateUpdate()
    {
        if (isScaled || EffectView.Camera.OrNull() is not { } camera) return;
        isScaled = true;
        var distance = Vector3.Distance(Transform.Position, camera.Transform.Position);
        Transform.LocalScale *= Math.Clamp(MathF.Sqrt(distance / TrueSizeWithin), 1, LargestFactor);
    }
}
