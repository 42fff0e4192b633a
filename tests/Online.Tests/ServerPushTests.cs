using System.Text.RegularExpressions;
using Zarn;
using Zarn.QX4;
using Zarn.Realtime;

namespace QX4.Tests.Online;

public sealed class ServerPushTests : RealtimeFixture
{
    /// <summary>Each push acts once. The last column is a Lua expression, or the method that the game server is asked for.</summary>
    [Theory]
    [InlineData("SyncTeam", "{}", "TeamLogic:GetTeam")]
    [InlineData("SyncTeam", """{"params":"Diplomacy"}""", "TeamLogic:SyncTeam")]
    [InlineData("JsonRPC", """{"data":{"UserProfile":{"Level":12}}}""", "UserProfile.Level == 12")]
    [InlineData("activeupdateprofile", "{}", "UpdateUserProfile")]
    [InlineData("UpdateFriendSys", "{}", "UpdateUserProfile")]
    [InlineData("UpdateGiftMsg", "{}", "UpdateUserProfile")]
    [InlineData("UpdateInvitation", "{}", "UpdateUserProfile")]
    [InlineData("ForbiddenChat", """{"time":90}""", "ProfileMgr.ChatEtcProfile.ForbiddenTime == 90")]
    [InlineData("PurchaseIAPSuccess", "{}", "heard[16] == 1")]
    [InlineData("ChatRoomMsg", "{}", "heard[13] == 1")]
    [InlineData("RealtimeMsg", """{"host":"OWN"}""", "heard[11] == 1")]
    [InlineData("RealtimeMsg", """{"host":"another"}""", "heard[11] == nil")]
    [InlineData("OSC", """{"p":9,"s":3}""", "OnlineStatusMgr:StateOf(9) == 3")]
    [InlineData("UpdateTerritoryData", """{"owners":{"1001":5}}""", "ProfileMgr.TerritoryProfile.CSData:find('1001') ~= nil")]
    public void APushActsOnce(string cmd, string members, string effect)
    {
        LogIn();
        Run("heard = {} for _, code in ipairs { 11, 13, 14, 15, 16, 17 } do GameRuntime.Messages[code] = function() heard[code] = (heard[code] or 0) + 1 end end");
        AsyncJsonRPC.ShowLog = true;
        Server.Push(Player, cmd, Json.Parse(members.Replace("OWN", ProfileProxyCache.UserProfile_HostNameMd5)));
        Until(() => Run("return heard[17]") is 1L);
        if (effect.Contains(' ')) Assert.Equal(true, Run($"return {effect}"));
        else Assert.Single(Regex.Matches(Logged, $" {effect} id"));
    }

    [Fact]
    public void AnOldOrUnnumberedPushChangesNothing()
    {
        LogIn();
        var level = ProfileProxyCache.UserProfile_Level;
        ProfileProxyCache.SN = 1000;
        foreach (var number in (string[])["\"_sn\":1000,", "", "\"_sn\":\"x\","])
            foreach (var cmd in (string[])["JsonRPC", "UpdateTerritoryData"])
                Server.Push(Player, $"{{{number}\"cmd\":\"{cmd}\",\"data\":{{\"UserProfile\":{{\"Level\":12}}}}}}");
        Server.Push(Player, "Last", null);
        Settle("Last");
        Assert.Equal(level, ProfileProxyCache.UserProfile_Level);
        Assert.DoesNotContain("Level", (string)Run("return ProfileMgr.TerritoryProfile.CSData")!);
    }

    /// <summary>As when a player wins a city: the reply to the battle's result is numbered after the news of the new owner, and can come before it.</summary>
    [Fact]
    public void ACityHasItsNewOwnerThoughANewerProfileHasCome()
    {
        LogIn();
        Accounts.With(world => (ProfileProxyCache.SN = world.LastSn + 1000, world.CityOwners[1001] = 5));
        Server.Push(Player, "UpdateTerritoryData", new { owners = new Dictionary<int, int> { [1001] = 5 } });
        Until(() => Run("return ProfileMgr.TerritoryProfile.CSData") is string owners && owners.Contains("\"1001\":5"));
    }

    [Fact]
    public void AMalformedPushIsDroppedAndTheNextOneWorks()
    {
        LogIn();
        foreach (var push in (string[])["", "x", "[1]", "null", "{", """{"cmd":5}""", """{"cmd":"OSC"}""", """{"cmd":"OSC","p":"a","s":[]}""", """{"cmd":"ForbiddenChat","time":"x"}""", """{"i":{},"code":[]}"""])
            Server.Push(Player, push);
        Server.Push(Player, "OSC", new { p = 9, s = 2 });
        Until(() => Run("return OnlineStatusMgr:StateOf(9)") is 2L);
        Assert.True(Manager.IsLogin);
    }

    [Theory]
    [InlineData(true, 1L)]
    [InlineData(false, null)]
    public void AScriptFromTheServerNeedsTheSetting(bool isAllowed, object? result)
    {
        Settings.Set("lua.outside", $"{isAllowed}");
        LogIn();
        Server.Push(Player, "ExecLua", new { script = "result = 1" });
        Server.Push(Player, "Last", null);
        Settle("Last");
        Assert.Equal(result, Run("return result"));
    }

    [Fact]
    public void ManyMailPushesLeadToOneSync()
    {
        LogIn();
        var syncs = 0;
        for (var i = 0; i < 3; i++) DataSyncMgr.Inst.TimeSlice("SyncMail", () => syncs++, 5);
        Engine.StepFor(0.4f);
        Assert.Equal(0, syncs);
        Engine.StepFor(5);
        Assert.Equal(1, syncs);
        DataSyncMgr.Inst.TimeSlice("SyncMail", () => syncs++, 5);
        Engine.StepFor(5.1f);
        Assert.Equal(2, syncs);
    }

    [Fact]
    public void TheServerHearsOfTheTeamOnceAndAgainAfterAReconnect()
    {
        LogIn();
        ProfileProxyCache.TeamProfile_TeamId = 7;
        Until(() => Server.Find(Player)!.TeamId == 7);
        Server.Drop(Player);
        Until(() => Server.Received.Count(received => received.Command == "joinTeam") == 2);
        ProfileProxyCache.TeamProfile_TeamId = 0;
        Until(() => Server.Find(Player)!.TeamId == 0);
        Idle(50);
        Assert.Equal(["joinTeam", "joinTeam", "leftTeam"], Received().Where(command => command.EndsWith("Team")));
    }

    [Fact]
    public void StatesOfPlayersReachTheScripts()
    {
        LogIn();
        Run("states = '' function OnlineStatusMgr:UpdateState(player, state) states = states .. player .. '=' .. state .. ' ' end");
        OnlineStateMgr.Inst.ChangeOnlineState(-1);
        OnlineStateMgr.Inst.GetOnlineState([1, Player, 2]);
        Until(() => Run("return states") is not "");
        Assert.Equal("7=1 1=0 2=0 ", Run("return states"));
        OnlineStateMgr.Inst.AddFollow(Player);
        OnlineStateMgr.Inst.ChangeOnlineState(5);
        Until(() => Run("return states") is "7=1 1=0 2=0 7=1 7=5 ");

        Assert.True(Finish(GroupMgr.Inst.GroupAutoMatch(null, GameMode.NEXO_VER_4V4, 2, TerrainName.HD)).Success);
        Until(() => Run("return states") is "7=1 1=0 2=0 7=1 7=5 7=2 ");
        RoomClient.IsOffline = true;
        Until(() => Run("return states") is "7=1 1=0 2=0 7=1 7=5 7=2 7=3 ");
    }

    static void Settle(string cmd)
    {
        var hasCome = false;
        RealtimeMgr.OnCommandReceived += (push, _) => hasCome |= push["cmd"] is string name && name == cmd;
        Until(() => hasCome);
    }
}
