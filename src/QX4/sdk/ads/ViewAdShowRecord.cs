namespace Zarn;

/// <summary>The number of ads that a player has seen on a day.</summary>
[Serializable]
[PublicApi]
public class ViewAdShowRecord
{
    public string? Date;
    public int Count;
}
