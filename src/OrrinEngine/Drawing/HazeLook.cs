using System.Runtime.InteropServices;

namespace OrrinEngine;

/// <summary>
/// The haze's tint and density from the eye (0) to the distance at which nothing else is visible (1). Shaders interpolate it in four linear pieces.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct HazeLook
{
    readonly Vector4 near;
    readonly Matrix4x4 steps;

    /// <param name="tint">Factor for the colour of the horizon.</param>
    public HazeLook(Gradient tint, AnimationCurve share)
    {
        near = At(0);
        steps = Matrix4x4.Create(At(0.25f) - At(0), At(0.5f) - At(0.25f), At(0.75f) - At(0.5f), At(1) - At(0.75f));

        Vector4 At(float way) => tint.Evaluate(way).WithAlpha(Math.Clamp(share.Evaluate(way), 0, 1));
    }

    /// <summary>The haze of a fine day.</summary>
    public static HazeLook Clear { get; } = new(new Gradient(), AnimationCurve.Linear());
}
