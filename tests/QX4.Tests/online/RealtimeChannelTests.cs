/*
 * Checks that a login sends exactly these commands in this order, so that a subscription sent
 * twice fails the comparison.
 */
using Servers.Sdk;
using Zarn;
using Zarn.Realtime;
using Code = Zarn.Realtime.ErrorCode;

namespace QX4.Tests.Online;

public sealed class RealtimeChannelTests : RealtimeFixture
{
    [Fact]
    public void ALoginSubscribesEverythingOnce()
    {
        LogIn();
        Settle();
        Assert.Equal(["login", "timing", "SubsTerritoryData", "JoinCR", "GetTerritoryData"], Received());
    }
}
