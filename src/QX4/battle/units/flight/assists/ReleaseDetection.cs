namespace Zarn;

/// <summary>Tells when a pilot lets go of the stick in a banked plane. It looks at every tenth call only.</summary>
sealed class ReleaseDetection(float steepWithin)
{
    const int CallsToSkip = 10;

    int detectBalanceFrameIdx;
    Vector3 lastInput;

    /// <summary>The bank angle in degrees, without its sign.</summary>
    public static float RollOf(Transform plane) => MathF.Abs(Mathx.DeltaAngle(plane.Euler.Z, 0));

    /// <summary>The speed at which a plane's wings are levelled, in degrees per second.</summary>
    public static float LevellingSpeed(Transform plane) => RollOf(plane) switch
    {
        > 40 => 40,
        > 20 => 20,
        _ => 10,
    };

    public static bool IsNeutral(Vector3 input, Vector2 neutral) => MathF.Abs(input.X) < neutral.X && MathF.Abs(input.Y) < neutral.Y;

    /// <param name="neutral">A stick below this counts as at rest.</param>
    /// <param name="leastTurn">Degrees by which the stick's direction must change to count as let go.</param>
    /// <param name="leastRoll">A bank of fewer degrees is not levelled.</param>
    public bool IsReleased(Transform plane, Vector3 input, Vector2 neutral, float leastTurn, float leastRoll)
    {
        if (++detectBalanceFrameIdx < CallsToSkip) return false;
        detectBalanceFrameIdx = 0;
        var fromUp = Mathx.Angle(plane.Forward, Vector3.UnitY);
        if (fromUp < steepWithin || fromUp > 180 - steepWithin) return false;

        var isLetGo = Mathx.Angle(input, lastInput) > leastTurn && Returns(lastInput.X, input.X) && Returns(lastInput.Y, input.Y);
        lastInput = input;
        return RollOf(plane) > leastRoll && (isLetGo || IsNeutral(input, neutral));
    }

    static bool Returns(float before, float now) => before > 0 && now < before || before < 0 && now > before;
}
