namespace Zarn;

/// <summary>The running battle's beginning, pauses and end.</summary>
public partial class BattleManager : MonoSingleton<BattleManager>
{
    /// <summary>A film is shown; planes stand still.</summary>
    public bool IsInMovie { get; set; }

    public bool IsFinished { get; private set; }

    /// <summary>False where there is no battle.</summary>
    public static bool IsGameOver => Exist && Inst.IsFinished;

    public void SetIsFinished(bool isFinished) => IsFinished = isFinished;

    protected override void Construct() { }

    protected override void Release() { }
}
