namespace Zarn;

/// <summary>Pauses the brain during a cutscene.</summary>
public class InMovieState : IState
{
    public bool AIExecute(AIEntity entity) => BattleManager.Exist && BattleManager.Inst.IsInMovie;
}
