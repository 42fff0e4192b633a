namespace OrrinEngine;

public static partial class Mathx
{
    /// <summary>
    /// Moves a value smoothly towards a target without overshooting (a critically damped spring). Call it once a frame and keep the velocity.
    /// </summary>
    /// <param name="velocity">The spring's state: one variable for each smoothed quantity, kept between frames.</param>
    /// <param name="smoothTime">The approximate duration in seconds.</param>
    public static float SmoothDamp(float current, float target, ref float velocity, float smoothTime, float delta, float maxSpeed = float.PositiveInfinity)
    {
        smoothTime = MathF.Max(0.0001f, smoothTime);
        var omega = 2 / smoothTime;
        var x = omega * delta;
        var decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        var limit = maxSpeed * smoothTime;
        var change = Math.Clamp(current - target, -limit, limit);
        var step = (velocity + omega * change) * delta;
        velocity = (velocity - omega * step) * decay;
        var next = current - change + (change + step) * decay;
        if (target > current != next > target) return next;

        velocity = 0;
        return target;
    }

    /// <summary>
    /// Smooths an angle in degrees like <see cref="SmoothDamp(float, float, ref float, float, float, float)"/>, by the shortest way. The result may
    /// lie outside 0 to 360.
    /// </summary>
    public static float SmoothDampAngle(float current, float target, ref float velocity, float smoothTime, float delta, float maxSpeed = float.PositiveInfinity) =>
        SmoothDamp(current, current + DeltaAngle(current, target), ref velocity, smoothTime, delta, maxSpeed);

    /// <summary>Smooths each component like <see cref="SmoothDamp(float, float, ref float, float, float, float)"/>.</summary>
    public static Vector2 SmoothDamp(Vector2 current, Vector2 target, ref Vector2 velocity, float smoothTime, float delta, float maxSpeed = float.PositiveInfinity) =>
        new(SmoothDamp(current.X, target.X, ref velocity.X, smoothTime, delta, maxSpeed),
            SmoothDamp(current.Y, target.Y, ref velocity.Y, smoothTime, delta, maxSpeed));

    /// <summary>Smooths each component like <see cref="SmoothDamp(float, float, ref float, float, float, float)"/>.</summary>
    public static Vector3 SmoothDamp(Vector3 current, Vector3 target, ref Vector3 velocity, float smoothTime, float delta, float maxSpeed = float.PositiveInfinity) =>
        new(SmoothDamp(current.X, target.X, ref velocity.X, smoothTime, delta, maxSpeed),
            SmoothDamp(current.Y, target.Y, ref velocity.Y, smoothTime, delta, maxSpeed),
            SmoothDamp(current.Z, target.Z, ref velocity.Z, smoothTime, delta, maxSpeed));
}
