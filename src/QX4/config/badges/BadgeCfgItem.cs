namespace Zarn;

/// <summary>A badge that planes can carry.</summary>
public class BadgeCfgItem
{
    public int id;

    /// <summary>Badges of one pool have the same effects and are drawn together.</summary>
    public string probArea;

    /// <summary>The task that earns it; 0 for a common badge.</summary>
    public int taskType;
    public int taskTargetAmt;
    public ResCost cost;

    public bool IsCommonBadge => taskType == 0;
}
