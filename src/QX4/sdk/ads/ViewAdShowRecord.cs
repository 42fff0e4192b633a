namespace Zarn;

/// <summary>How many advertisements a player has seen on a day.</summary>
[Serializable]
public class ViewAdShowRecord
{
    public string? Date;
    public int Count;
}
