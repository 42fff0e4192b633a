using System.Runtime.InteropServices;

namespace OrrinEngine;

/// <summary>Tint and share of the haze, from the eye (0) to where the air lets nothing through (1). Shaders follow it in four straight pieces.</summary>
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

    /// <summary>Air as it is on a fine day.</summary>
    public static HazeLook Clear { get; } = new(new Gradient(), AnimationCurve.Linear());
}
