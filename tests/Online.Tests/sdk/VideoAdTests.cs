/*
 * Takes a rewarded video from request to payout: a simulated phone plays the channel's SDK,
 * AdManager asks for the video and plays it, and the game server adds the diamonds. The test logs
 * in first, because the user token and role of that login are handed to Identifys for the game
 * calls.
 */
using Phones;
using Servers.Game;
using Zarn;
using Zarn.GameFramework;

namespace QX4.Tests.Sdk;

/// <summary>Rewarded videos of a channel's own SDK, with the game server that grants the reward.</summary>
public sealed class VideoAdTests : SdkClientFixture
{
    /// <summary>
    /// Zero until the first game call has made a player. A second player would make this throw.
    /// </summary>
    int Diamonds => Accounts.With(world => world.Players.SingleOrDefault()?.Diamond ?? 0);

    [Fact]
    public void AWatchedVideoIsRewardedOnceAndTheNextIsLoaded()
    {
        var phone = new SimulatedPhone(Accounts, Channel.Huawei);
        phone.PlugIn();
        GameConfig.SetupChannelId();
        StartScripts();
        var login = RegisterAndLogIn();
        Identifys.SetUserToken(login.UserToken, login.RoleId);
        ServerConfig.ServerUrls["local"] = new ServerUrl("local", Url + GameServer.Path, isTest: false);
        GameConfig.ServerId = "local";

        var ads = AdManager.Inst;
        var changes = 0;
        ads.RewardVideoAdAvailabilityChange = () => changes++;
        Engine.Step();
        Assert.False(ads.IsRewardVideoAdAvailable());
        ads.RequestRewardVideoAd();
        Engine.Step();
        Assert.Equal((true, 1), (ads.IsRewardVideoAdAvailable(), changes));

        // A cancelled play still uses up the loaded video, so it has to be requested again.
        phone.Decide = (_, _) => Task.FromResult(Outcome.IsCancelled);
        ads.PlayRewardVideo();
        Engine.StepFor(1);
        Assert.False(ads.IsRewardVideoAdAvailable());

        phone.Decide = (_, _) => Task.FromResult(Outcome.Succeeds);
        ads.RequestRewardVideoAd();
        ads.PlayRewardVideo();
        Until(() => Diamonds > 0);
        Engine.StepFor(1);
        // Two diamonds are the reward of one video, so the cancelled play added nothing. Nobody
        // requested the video that is available now.
        Assert.Equal((2, true), (Diamonds, ads.IsRewardVideoAdAvailable()));
        Assert.Empty(Accounts.Complaints);
    }
}
