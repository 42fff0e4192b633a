namespace Zarn;

/// <summary>A badge that planes can carry.</summary>
public class BadgeCfgItem
{
    public int id;

    /// <summary>The badge's pool. Badges of a pool have the same effects and are drawn at random together.</summary>
    public string probArea;

    /// <summary>The task that earns the badge; 0 for ordinary badges.</summary>
    public int taskType;
    public int taskTargetAmt;
    public ResCost cost;

    [PublicApi] public bool IsCommonBadge => taskType == 0;
}
