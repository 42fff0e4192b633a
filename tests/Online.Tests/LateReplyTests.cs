/*
 * Checks that replies which are overtaken, lost or meant for a former player leave the profile and
 * the messages right. Hold starts a request whose reply is fixed on the server but kept back; the
 * test then lets something newer happen, releases the reply and compares State or the profile.
 * Change edits the player on the server without telling the client, and SignInAnotherPlayer swaps
 * the account while a request is still open.
 */
using Servers.Sdk;
using Zarn;

namespace QX4.Tests.Online;

/// <summary>Replies of the game server that come after something newer, or not at all.</summary>
public sealed class LateReplyTests : RealtimeFixture
{
    const string BuyWeapon = "return ProfileMgr.WeaponProfile:UnlockOnServer(24)";

    const string Hangar = "require 'scene.Level2' Level2:Update()"; // one frame of it

    static (object?, int, int) State => (Run("return ProfileMgr.WeaponProfile:Owns(24)"), ProfileProxyCache.UserProfile_Gold, ProfileProxyCache.UserProfile_Level);

    [Fact]
    public void AnOlderProfileTakesNothingBack()
    {
        Change(gold: 5000, level: 1);
        // The held reply still says 5000 gold and no weapon. The purchase brings the gold to 3000,
        // and the late reply must undo neither.
        var (late, answer) = Hold("UpdateUserProfile", "return CS.Zarn.AsyncJsonRPC.Request('UpdateUserProfile')");
        Finish((Task)Run(BuyWeapon)!);
        answer.SetResult();
        Finish(late);
        Assert.Equal((true, 3000, 1), State);

        // The numbers of a server that was started anew begin from the start.
        Accounts.With(world => world.LastSn = 0);
        Change(gold: 4000, level: 2);
        Finish(AsyncJsonRPC.Request("UpdateUserProfile"));
        Assert.Equal((true, 4000, 2), State);
    }

    [Fact]
    public void APurchaseCountsThoughANewerMessageCameFirst()
    {
        Change(gold: 5000, level: 1);
        LogIn();
        var (late, answer) = Hold("WeaponLogic:UnlockWeapon", BuyWeapon);
        Server.Push(Player, "JsonRPC", new { data = new { UserProfile = new { Level = 2 } } });
        Until(() => ProfileProxyCache.UserProfile_Level == 2);
        answer.SetResult();
        Finish(late);
        // Both messages count in part: the weapon and the 3000 gold come from the late reply,
        // while level 2 from the newer push stays, though the reply was made at level 1.
        Assert.Equal((true, 3000, 2), State);
    }

    [Fact]
    public void NothingOfAPlayerReachesTheNextOne()
    {
        var (late, answer) = Hold("UpdateUserProfile", "return CS.Zarn.AsyncJsonRPC.Request('UpdateUserProfile')");
        Run("ProfileMgr.ChatEtcProfile:SetForbiddenTime(99999999999, 1)");
        SignInAnotherPlayer();
        // The new player's profile is in place before the old reply is released, so id 8 has to
        // survive it.
        Finish(AsyncJsonRPC.Request("UpdateUserProfile"));
        answer.SetResult();
        Finish(late);
        Assert.Equal((8, 0L), (ProfileProxyCache.UserProfile_id, Run("return ProfileMgr.ChatEtcProfile.ForbiddenTime")));
    }

    /// <summary>The only button of that message would sign him out.</summary>
    [Fact]
    public void ALostReplyIsNotToldToTheNextPlayer()
    {
        Accounts.Faults.Next("UpdateUserProfile", new Fault.NoAnswer());
        var lost = Client.Request("UpdateUserProfile");
        Until(() => Accounts.Faults.HaveStruck("UpdateUserProfile"));
        SignInAnotherPlayer();
        // Goes one second past the time limit, which ends the lost request with 400 although
        // another player is now signed in.
        Engine.StepFor(OrrinWebRequestClient.Timeout + 1);
        Assert.Equal(400, Finish(lost).Code);
        Assert.False(PageMgr.IsPageActive("ConfirmPage"));
    }

    /// <summary>Only then can the player do anything about it.</summary>
    [Fact]
    public void ALostReplyIsToldAfterTheBattle()
    {
        // An offline room puts the client in a battle without a server for it. Setting this back
        // to false below ends the battle.
        RoomClient.IsOffline = true;
        RoomClient.CreateRoom(null, new RoomOptions());
        for (var i = 0; i < 2; i++) Accounts.Faults.Next("UpdateUserProfile", new Fault.Status(503));
        Finish(Client.Request("UpdateUserProfile"));
        Assert.False(PageMgr.IsPageActive("ConfirmPage"));

        RoomClient.IsOffline = false;
        Run(Hangar);
        Until(() => PageMgr.IsPageActive("ConfirmPage"));

        // Another message takes its place, and the player goes on in the hangar.
        Change(gold: 5000, level: 1);
        Run("ConfirmPage:Tell('Tip', 'BattleIsOver') local page = luaPageMgr:GetPage('ConfirmPage') page:Answer(page.model.Right)");
        // The test sends no request itself. The frames of the hangar must bring in the changed
        // gold once the message is answered.
        Until(() =>
        {
            Run(Hangar);
            return ProfileProxyCache.UserProfile_Gold == 5000;
        });
    }

    void SignInAnotherPlayer()
    {
        // The first player leaves before the token changes, and the profile is loaded last, so
        // that it belongs to player 8.
        Run("require('core.Online').leave(false)");
        Identifys.SetUserToken(Accounts.Keys.UserToken(new { id = "8", et = long.MaxValue }), "8");
        Run("UserProfile:Load()");
    }

    /// <summary>
    /// Single throws unless the world has exactly one player, so this can't be used once a second
    /// one exists there.
    /// </summary>
    void Change(int gold, int level) => Accounts.With(world => (world.Players.Single().Gold, world.Players.Single().Level) = (gold, level));

    /// <summary>Sends a request that the server serves at once, but answers late.</summary>
    (Task Call, TaskCompletionSource Answer) Hold(string method, string script)
    {
        var answer = new TaskCompletionSource();
        Accounts.Faults.Next(method, new Fault.LateAnswer(answer.Task));
        var call = (Task)Run(script)!;
        // Returns only when the server has dealt with the request. Otherwise a change made by the
        // caller could still get into the reply that is meant to be old. The caller must complete
        // Answer, or Call stays open.
        Until(() => Accounts.Faults.HaveStruck(method));
        return (call, answer);
    }
}
