using Zarn.Varnel;

namespace Zarn.ZarnID;

// Purchases.
public static partial class ZarnIDMgr
{
    /// <summary>Not built yet: runs one purchase from the order that the game server has signed.</summary>
    public static Task<PayResult> Pay(IapOrderSignResult iapOrderSignResult) => throw new NotImplementedException();

    /// <summary>Not built yet: delivers every order that is paid but not delivered.</summary>
    public static Task SupplyOrders() => throw new NotImplementedException();

    /// <summary>Not built yet: completes purchases that the channel's store still lists as unfinished.</summary>
    public static Task QueryUncompletedOrder() => throw new NotImplementedException();
}
