/// <summary>
/// Holds an invitation's link markup with its message and its alias, which ConvertTeam has escaped.
/// </summary>
public sealed class TeamInviteHref : IHref
{
    public HrefType HrefType => HrefType.TeamInvite;

    public string TeamAlias { get; set; } = "";

    public string Content { get; set; } = "";

    public string Href { get; set; } = "";
}
