namespace Zarn;

/// <summary>Levels the wings of any node after a short delay, at constant speed.</summary>
[PublicApi]
public class PlayerBalanceKeeper(Transform thisTransform)
{
    const float WaitSeconds = 0.3f;
    const float LevelWithin = 0.7f; // degrees

    static readonly Vector2 neutral = new(0.3f, 0.15f);
    readonly ReleaseDetection release = new(steepWithin: 45);

    public KeepBalanceState kbState;
    public float enterPrepareForBalanceTime;
    public float rotateSpeedToKeepBalance;

    /// <param name="input">x is pitch, y turn.</param>
    [PublicApi]
    public void AutoKeepBalance(Vector3 input)
    {
        switch (kbState)
        {
            case KeepBalanceState.None when NeedAdjustBalance(input):
                (kbState, enterPrepareForBalanceTime) = (KeepBalanceState.Prepare, Time.Now);
                rotateSpeedToKeepBalance = CalcRotateSpeedToKeepBalance();
                break;
            case KeepBalanceState.Prepare when Time.Now > enterPrepareForBalanceTime + WaitSeconds:
                kbState = KeepBalanceState.Running;
                break;
            case KeepBalanceState.Running when ReleaseDetection.RollOf(thisTransform) < LevelWithin:
                kbState = KeepBalanceState.None;
                break;
            case KeepBalanceState.Running:
                var level = Mathx.LookRotation(thisTransform.Forward, Vector3.UnitY);
                thisTransform.Rotation = Mathx.RotateTowards(thisTransform.Rotation, level, Time.Delta * rotateSpeedToKeepBalance);
                break;
        }
    }

    public bool NeedAdjustBalance(Vector3 input) => release.IsReleased(thisTransform, input, neutral, leastTurn: 5, leastRoll: 5);

    public float CalcRotateSpeedToKeepBalance() => ReleaseDetection.LevellingSpeed(thisTransform);
}
