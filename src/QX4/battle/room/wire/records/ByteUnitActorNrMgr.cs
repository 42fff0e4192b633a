/*
 * Counts upwards from MinActorNr to hand out numbers, until Reset starts the same sequence again.
 */
namespace Zarn.Nexo;

/// <summary>Assigns small virtual actor numbers.</summary>
[PublicApi]
public class ByteUnitActorNrMgr
{
    public const int NullActorNr = -1;
    public const int MinActorNr = 100;

    int lastUsedActorNr = MinActorNr;

    [PublicApi]
    public static bool IsVirtual(int actorNr) => actorNr > MinActorNr;

    /// <summary>
    /// Increments before returning, so the first number is 101 and passes the strict comparison in
    /// IsVirtual.
    /// </summary>
    [PublicApi]
    public int GetActorNr() => ++lastUsedActorNr;

    public void Reset() => lastUsedActorNr = MinActorNr;
}
