namespace Zarn;

/// <summary>The numbers of the actors that control units. The room assigns players numbers up to 500; virtual actors have higher ones.</summary>
public static class UnitActorNrMgr
{
    public const int OfflineLocalPlayerActorNr = 1;
    public const int NullActorNr = -1;
    public const int MinActorNr = 500;
    public const int MaxViewIds = 10000;

    static int lastUsedActorNr = MinActorNr;

    /// <summary>Creates a virtual actor number.</summary>
    [PublicApi]
    public static int GetActorNr() => ++lastUsedActorNr;

    public static bool IsVirtual(int actorNr) => actorNr > MinActorNr;

    [ResetState]
    public static void Reset() => lastUsedActorNr = MinActorNr;
}
