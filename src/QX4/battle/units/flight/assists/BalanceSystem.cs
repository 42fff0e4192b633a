namespace Zarn;

/// <summary>Levels the wings when the stick is released. The nose keeps its direction.</summary>
public class BalanceSystem
{
    public Transform planeTrans;
    public FlyParams flyParams;
    public float enterPrepareForBalanceTime;

    /// <summary>True while the wings are being levelled.</summary>
    public bool findBalance;

    // Degrees a second: what it is, and what it grows to within a second.
    public float rotateSpeedToKeepBalance;
    public float maxRotateSpeedToKeepBalance;
    readonly ReleaseDetection release = new(steepWithin: 25);
    Vector3 lastInput;

    public void Init(FlyController controller) => (planeTrans, flyParams) = (controller.planeTrans, controller.flyParams);

    /// <param name="input">x is pitch, y turn.</param>
    public void KeepBalance(Vector3 input)
    {
        if (findBalance)
            findBalance = IsLetGo(input);
        else if (NeedFindBalance(input))
        {
            findBalance = true;
            enterPrepareForBalanceTime = Time.Now;
            maxRotateSpeedToKeepBalance = CalcRotateSpeedToKeepBalance();
        }

        lastInput = input;
        if (!findBalance) return;
        if (ReleaseDetection.RollOf(planeTrans) < 0.1f)
        {
            findBalance = false;
            return;
        }

        maxRotateSpeedToKeepBalance = MathF.Max(maxRotateSpeedToKeepBalance, CalcRotateSpeedToKeepBalance()); // the mouse may bank it further meanwhile
        rotateSpeedToKeepBalance = maxRotateSpeedToKeepBalance * Mathx.Clamp01(Time.Now - enterPrepareForBalanceTime);
        var level = Mathx.LookRotation(planeTrans.Forward, Vector3.UnitY);
        planeTrans.Rotation = Mathx.RotateTowards(planeTrans.Rotation, level, Time.Delta * rotateSpeedToKeepBalance);
    }

    public bool NeedFindBalance(Vector3 input) =>
        release.IsReleased(planeTrans, input, flyParams.thresholdNeutral, flyParams.thresholdAcceleration, flyParams.thresholdAngleZ);

    public float CalcRotateSpeedToKeepBalance() => ReleaseDetection.LevellingSpeed(planeTrans);

    /// <summary>True if the pilot has let go of the stick. While it is held or pushed again, he has control.</summary>
    bool IsLetGo(Vector3 input) =>
        ReleaseDetection.IsNeutral(input, flyParams.thresholdNeutral) || input.LengthSquared() < lastInput.LengthSquared();
}
