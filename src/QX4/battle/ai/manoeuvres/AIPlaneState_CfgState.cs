namespace Zarn;

/// <summary>
/// Base of the manoeuvres. The table "aiPlaneStateArg" has the duration and speed mode of each. Derived classes steer (<see cref="Rotate"/>) and
/// define what ends the manoeuvre early (<see cref="Checks"/>).
/// </summary>
public abstract class AIPlaneState_CfgState : AIPlaneState
{
    /// <summary>The game time at which the state ends. Set it to 0 to end the state in the next frame.</summary>
    protected float exitTime;

    AIStateEnterCond? condition;
    AITimer check;

    public AIPlaneSpeedStatus SpeedStatus { get; protected set; }

    protected abstract AIStateChecks Checks { get; }

    /// <summary>Seconds between two checks of distance and sectors. Whether there is a target is checked every frame.</summary>
    protected virtual float CheckInterval => 1;

    public override void Enter(AIPlaneEntity entity) => SetDataOnEnter(entity);

    public override bool Excute()
    {
        if (IsOver()) return HandOver();
        Rotate();
        return true;
    }

    /// <summary>Steers for one frame.</summary>
    protected abstract void Rotate();

    protected virtual bool IsOver() =>
        (Needs(AIStateChecks.Target) && !entity.HasTarget) || (check.Every(CheckInterval) && !IsSituationKept()) || Time.Now > exitTime;

    /// <summary>Called every <see cref="CheckInterval"/>. Return false to end the state.</summary>
    protected virtual bool IsSituationKept() =>
        (!Needs(AIStateChecks.Distance) || IsInWindow(ToTarget.Length()))
        && (!Needs(AIStateChecks.TargetSector) || AIUtils.IsInArea(AIUtils.CalcRelativeArea(Plane, Target.Position), condition?.AreaMask_B ?? 0))
        && (!Needs(AIStateChecks.OwnSector) || AIUtils.IsInArea(AIUtils.CalcRelativeArea(Target, Plane.Position), condition?.AreaMask_A ?? 0));

    protected virtual bool IsInWindow(float distance) => condition?.IsInWindow(distance) ?? true;

    void SetDataOnEnter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        var row = CfgDataCollection.GetAiPlaneStateArgCfgData().GetAiPlaneStateArgCfgItem(StateType);
        if (row == null) Debugger.LogError($"数据错误! 没有为状态 {StateType}, 配置固定参数, 请检查数据!");
        SpeedStatus = row?.speedStatus ?? AIPlaneSpeedStatus.regular;
        exitTime = Time.Now + (row == null ? 1 : Rng.Range(row.minDuration, row.maxDuration));
        condition = Machine.StatePicker.GetStateEnterCond(StateType);
        check.Start(CheckInterval);
    }

    bool Needs(AIStateChecks checks) => (Checks & checks) == checks;
}
