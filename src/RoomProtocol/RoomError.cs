namespace RoomProtocol;

/// <summary>Why the server refused an operation.</summary>
public static class RoomError
{
    public const short InvalidOperation = -2;
    public const short StillActive = 32746;
    public const short NotAMember = 32748;
    public const short PluginRefused = 32752;
    public const short NoSuchRoom = 32758;
    public const short NoMatch = 32760;
    public const short ServerFull = 32762;
    public const short RoomClosed = 32764;
    public const short RoomFull = 32765;
    public const short RoomExists = 32766;
}
