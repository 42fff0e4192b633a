namespace Zarn;

/// <summary>The period in which an activity is open.</summary>
public class BasicOACfgPeriod
{
    public int id;
    public string tag;
    public DateTime startTime;
    public DateTime endTime;
}
