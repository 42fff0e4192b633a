namespace Zarn;

/// <summary>The running battle's beginning, pauses and end.</summary>
public class BattleManager : MonoSingleton<BattleManager>
{
    /// <summary>A film is shown; planes stand still.</summary>
    public bool IsInMovie { get; set; }

    protected override void Construct() { }

    protected override void Release() { }
}
