namespace Zarn;

/// <summary>The numbers of those who drive units. Players have theirs from the room, up to 500; virtual ones come after them.</summary>
public static class UnitActorNrMgr
{
    public const int OfflineLocalPlayerActorNr = 1;
    public const int NullActorNr = -1;
    public const int MinActorNr = 500;
    public const int MaxViewIds = 10000;

    static int _lastUsedActorNr = MinActorNr;

    /// <summary>A new virtual one.</summary>
    public static int GetActorNr() => ++_lastUsedActorNr;

    public static bool IsVirtual(int actorNr) => actorNr > MinActorNr;

    [ResetState]
    public static void Reset() => _lastUsedActorNr = MinActorNr;
}
