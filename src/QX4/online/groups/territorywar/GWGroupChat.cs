namespace Zarn.QX4;

/// <summary>A line that a member wrote to a territory-war group.</summary>
public class GWGroupChat
{
    public string? NickName { get; set; }

    public string? Content { get; set; }

    /// <summary>The writer's team; 0 for none.</summary>
    public int TeamId { get; set; }
}
