namespace Zarn;

/// <summary>Holds the brain during a film.</summary>
public class InMovieState : IState
{
    public bool AIExecute(AIEntity entity) => BattleManager.Exist && BattleManager.Inst.IsInMovie;
}
