namespace Zarn;

/// <summary>The public data of a team.</summary>
public class TeamBriefData
{
    public int id;
    public int avatar;
    public string name;
    public int regionColor;

    public override string ToString() => $"id = {id}, avatar = {avatar}, name = {name}, regionColor = {regionColor}";
}
