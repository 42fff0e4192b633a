/// <summary>
/// Lets a holder of an IHref tell plane links from team invitations.
/// </summary>
public enum HrefType
{
    Plane = 0,
    TeamInvite = 1,
}
