namespace Zarn;

/// <summary>
/// The path of the missile camera: it drops beside the missile, rises to a position behind it, and then swings from side to side. Offsets are in
/// metres along the missile's right, up and forward axes.
/// </summary>
public partial class TraceCameraUtil
{
    /// <summary>How long the drop takes, and also the rise.</summary>
    const float StepSeconds = 1;

    // How the world's y and z follow the progress of the drop.
    [Stored] public AnimationCurve? downYCurve;
    [Stored] public AnimationCurve? downZCurve;

    /// <summary>The position at the end of the drop.</summary>
    [Stored] public Vector3 deepDisVec = new(4, -6, -15);

    /// <summary>Pitch at the end of the drop, in degrees.</summary>
    [Stored] public float deepAngle = -30;

    /// <summary>The centre of the swing.</summary>
    [Stored] public Vector3 cameraDisVec = new(0, 8, -25);

    /// <summary>Amplitude of the swing in metres.</summary>
    [Stored] public float offsetX = 10;

    /// <summary>Amplitude of the roll in degrees.</summary>
    [Stored] public float offsetZAngle = 5;

    /// <summary>Delay of the roll relative to the swing, in seconds.</summary>
    [Stored] public float delayRotate = 0.3f;

    /// <summary>Seconds from one side to the other.</summary>
    [Stored] public float moveXSpeed = 1.05f;

    [Stored] public Ease rotationEase = Ease.InOutQuad;

    // The pose in which the trace began; the offset is from the missile, along the world's axes.
    Vector3 startOffset;
    Quaternion startRotation;

    /// <param name="heading">The missile's rotation without its roll.</param>
    (Vector3 Offset, Quaternion Rotation) PoseAt(float seconds, Quaternion heading) => seconds switch
    {
        < StepSeconds => Drop(Ease.OutQuad.At(seconds / StepSeconds), heading),
        < 2 * StepSeconds => Rise(Ease.OutQuad.At(seconds / StepSeconds - 1), heading),
        _ => Swing(seconds - 2 * StepSeconds, heading),
    };

    (Vector3 Offset, Quaternion Rotation) Drop(float progress, Quaternion heading)
    {
        var shares = new Vector3(progress, Mathx.Clamp01(downYCurve?.Evaluate(progress) ?? progress), Mathx.Clamp01(downZCurve?.Evaluate(progress) ?? progress));
        var offset = startOffset + shares * (Vector3.Transform(deepDisVec, heading) - startOffset);
        return (offset, Mathx.Nlerp(startRotation, heading * Mathx.Euler(deepAngle, 0, 0), progress));
    }

    (Vector3 Offset, Quaternion Rotation) Rise(float progress, Quaternion heading)
    {
        var (from, to) = (Drop(1, heading), Swing(0, heading));
        return (Vector3.Lerp(from.Offset, to.Offset, progress), Mathx.Nlerp(from.Rotation, to.Rotation, progress));
    }

    (Vector3 Offset, Quaternion Rotation) Swing(float seconds, Quaternion heading)
    {
        var offset = cameraDisVec + Vector3.UnitX * (offsetX * Side(seconds, Ease.InOutSine));
        return (Vector3.Transform(offset, heading), heading * Mathx.Euler(0, 0, offsetZAngle * Side(MathF.Max(seconds - delayRotate, 0), rotationEase)));
    }

    /// <summary>A value that swings between -1 and 1 for ever.</summary>
    float Side(float seconds, Ease ease) => 2 * ease.At(Mathx.PingPong(seconds / moveXSpeed, 1)) - 1;
}
