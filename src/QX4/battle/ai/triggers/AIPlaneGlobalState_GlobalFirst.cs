namespace Zarn;

/// <summary>Holds all steering while an offline battle shows a cinematic.</summary>
public class AIPlaneGlobalState_GlobalFirst : AIPlaneState
{
    public override AIPlaneStateType StateType => AIPlaneStateType.GlobalFirst;

    public override bool Excute() => BattleContext.IsOfflineMode && BattleManager.Exist && BattleManager.Inst.IsInMovie;
}
