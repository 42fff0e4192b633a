namespace Zarn.QX4;

/// <summary>A chat message in a territory war group.</summary>
public class GWGroupChat
{
    public string? NickName { get; set; }

    public string? Content { get; set; }

    /// <summary>The sender's team; 0 for none.</summary>
    public int TeamId { get; set; }
}
