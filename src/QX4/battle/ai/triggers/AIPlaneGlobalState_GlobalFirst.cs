namespace Zarn;

/// <summary>Blocks all steering while an offline battle shows a cutscene.</summary>
public class AIPlaneGlobalState_GlobalFirst : AIPlaneState
{
    public override AIPlaneStateType StateType => AIPlaneStateType.GlobalFirst;

    public override bool Excute() => BattleContext.IsOfflineMode && BattleManager.Exist && BattleManager.Inst.IsInMovie;
}
