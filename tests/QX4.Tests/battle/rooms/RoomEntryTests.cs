using System.Text;
using Nexo;
using RoomProtocol;
using RoomServer;
using Servers;
using Zarn;
using Zarn.QX4;
using ServerKey = RoomServer.Key;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace QX4.Tests.Battle;

/// <summary>The game's room layer against a real server, before any scene is loaded.</summary>
public sealed class RoomEntryTests : IDisposable
{
    const string Here = "127.0.0.1";

    readonly List<(byte Code, object? Content)> heard = [];
    readonly RoomHost host = new(TestRooms.Settings);

    public RoomEntryTests()
    {
        Engine.Reset();
        new WorldObject().AddComponent<NexoPlugin>().WorldObject.AddComponent<NexoPluginServer>();
        RoomClient.EventReceived += (code, parameters, _) => heard.Add((code, parameters[RoomClient.ContentKey]));
        NexoPlugin.OnJoinedRoomEvent += () => GameRoomMgr.Inst.CanLoadBattlefield = false;
    }

    public void Dispose()
    {
        Engine.Reset();
        host.Dispose();
    }

    [Fact]
    public void ConnectingGetsFromAnyStateToTheWantedServer()
    {
        using var second = new RoomHost(TestRooms.Settings);
        Assert.True(Await(NexoClient.ConnectToNexoAndCreateRoomAsync(Here, host.Port, null, null, null)));
        var room = RoomClient.Room;
        Assert.True(NexoClient.ConnectToNexoAndCreateRoomAsync(Here, host.Port, null, null, null).IsCompleted);
        Assert.Same(room, RoomClient.Room);

        Assert.True(Await(NexoClient.ConnectToNexoAsync(Here, second.Port)));
        Assert.Equal(($"{Here}:{second.Port}", null), (NexoPlugin.MasterServerAddress, RoomClient.Room));
        Assert.True(NexoClient.ConnectToNexoAsync(Here, second.Port).IsCompleted);
        Assert.False(Await(NexoClient.JoinRoomAsync("nowhere")));
        Assert.False(Await(NexoClient.CreateRoomAsync("battle", new RoomOptions { Plugins = ["unknown"] }, null)));
        Assert.False(Await(NexoClient.ConnectToNexoAsync("", 1)));
    }

    [Theory]
    [InlineData("C0 >= 3 AND C1 = 'EU'", "theirs")]
    [InlineData("C0 < 3 OR C1 <> 'US'", "theirs")]
    [InlineData("C0 = 4", "mine")]
    [InlineData("Secret = 1", "mine")]
    [InlineData("1 = 1; DROP TABLE rooms", "mine")]
    public void ARandomJoinFindsARoomByItsFilterOrCreatesOne(string filter, string expected)
    {
        var lobby = new TypedLobby("ladder", LobbyType.SqlLobby);
        var options = new RoomOptions { EmptyRoomTtl = 300_000, Properties = { ["C0"] = 3, ["C1"] = "EU", ["Secret"] = 1 }, LobbyProperties = ["C0", "C1"] };
        Assert.True(Await(NexoClient.ConnectToNexoAndCreateRoomAsync(Here, host.Port, "theirs", options, lobby)));
        Assert.True(Await(NexoClient.ConnectToNexoAndJoinRandomOrCreateRoomAsync(Here, host.Port, lobby, filter, "mine", null)));
        Assert.Equal(expected, RoomClient.Room!.Name);
    }

    [Fact]
    public void APlayerWithoutAServerFliesTheirOwnPlanesInTurnAndAPauseStopsTheBattle()
    {
        AttrPack[] planes = [Plane(101, missileId: 2), Plane(106, missileId: 2)];
        var plane = Enter(planes);
        Assert.Equivalent(planes[0], Pack(plane), strict: true);
        Assert.Equal((true, Camp.Blue, 300_000), (NexoHelper.IsLocalRoom, GameRoomMgr.Inst.MyCamp, GameRoomMgr.Inst.MaxGameTime));
        Assert.False(GameRoomMgr.Inst.VerifyPlayerPlane(HashCodeMgr.PlayerHashCode, 101, activePlaneIndex: 1, out var planeId, out var coatId));
        Assert.Equal((106, 10600), (planeId, coatId));

        TimeEx.PauseTime();
        Game.CloudContainer.ApplyDamage(Crash(uniqueIndex: 1));
        Next<Table>(PlaneEventCode.UpdateDamageContent);
        var pausedAt = Next<Table>(PlaneEventCode.SyncTime)[CloudMsgKey.GameTime];
        Engine.StepFor(10);
        Assert.InRange(Next<Table>(PlaneEventCode.SyncTime).GetInt(CloudMsgKey.GameTime) - (int)pausedAt!, 0, 20);

        TimeEx.ResumeTime();
        Assert.Equivalent(planes[1], Pack(Next<Table[]>(PlaneEventCode.UpdateBattleState).Single()), strict: true);
    }

    /// <summary>He may call it off because he wants another battle.</summary>
    [Theory]
    [InlineData(RoomClientState.Joining)]
    [InlineData(RoomClientState.Joined)]
    public void WhoCallsAMeetingOffBeginsANewOneNextTime(RoomClientState state)
    {
        CallOff(state);
        Assert.True(Await(Meet(mode: 109)));
        Assert.Equal(Match(109), Encoding.UTF8.GetString((byte[])RoomClient.Room!.Properties["RoomData"]!));
    }

    [Theory]
    [InlineData(RoomClientState.Joining)]
    [InlineData(RoomClientState.Joined)]
    public void WhoCallsAMeetingOffWhenTheOtherPlayerIsThereHasGivenUp(RoomClientState state)
    {
        using var friend = new Puppet("friend", host.Port);
        Pumping.Until(() => friend.IsConnected, friend);
        friend.Meet("meeting", Match(103));
        Pumping.Until(() => friend.ActorNumber != 0, friend);
        CallOff(state);
        Pumping.Until(() => friend.Units.Count > 0, friend);
        Assert.Equal([friend.ActorNumber], friend.Units.Values.Select(unit => unit.Required<int>(ServerKey.ActorNr)).Where(actor => actor <= 500)); // an AI pilot has his seat
    }

    [Fact]
    public void TheLastMissileIsReplacedByTheFreeOne()
    {
        Enter([Plane(101, missileId: 2)], free: Plane(101, missileId: 1));
        for (var fireId = 1; fireId <= 2; fireId++)
            Game.CloudContainer.MissileFire(new() { [CloudMsgKey.HashCode] = HashCodeMgr.PlayerHashCode, [CloudMsgKey.WeaponId] = 2, [CloudMsgKey.FireId] = fireId });

        var change = Next<Table>(PlaneEventCode.SwitchWeapon);
        Assert.Equal((WeaponType.Missile, 1), (change.GetEnum(CloudMsgKey.WeaponType, WeaponType.Null), change.Get<MissileProperty>(CloudMsgKey.MissileProperty)!.Id));
    }

    [Fact]
    public void ACachedEventIsSentAgainUntilItIsAnswered()
    {
        Enter([Plane(101, missileId: 1)]);
        RoomClient.IsQueueRunning = false; // the answers have to wait
        CachedEventMgr.Inst.Cache(PlaneEventCode.ApplyDamage, 1, Crash(uniqueIndex: 1));
        Engine.StepFor(1.3);
        CachedEventMgr.Inst.Remove(PlaneEventCode.ApplyDamage, 1);
        Engine.StepFor(1);

        RoomClient.IsQueueRunning = true;
        Game.CloudContainer.EarlyExit(null);
        Pumping.Until(() => GameRoomMgr.Inst.GameClosed, () => Engine.Step());
        Assert.Equal(2, heard.Count(message => message.Code == PlaneEventCode.EventResponse));
        Assert.Single(heard, message => message.Code == PlaneEventCode.UpdateDamageContent);
    }

    [Theory]
    [InlineData(false, 0, false)]
    [InlineData(true, 2, false)]
    [InlineData(true, 0, true)]
    public void OnlyTheServerCanRunLuaAndOnlyWhereASettingAllowsIt(bool isAllowed, int sender, bool runs)
    {
        Settings.Set("lua.outside", $"{isAllowed}");
        RoomClient.CallEvent(PlaneEventCode.Lua, new() { [RoomClient.ContentKey] = "Ran = true" }, sender);
        Assert.Equal(runs, LunoEnvManager.Inst.Env.Get<bool>("Ran"));
    }

    [Fact]
    public void BadEventsAreDroppedWithACountedLogLine()
    {
        using var log = new LogCapture();
        GameRoomMgr.Inst.GameStarted = true;
        for (var i = 0; i < 50; i++)
        {
            RoomClient.CallEvent(PlaneEventCode.GameOver, new() { [RoomClient.ContentKey] = "{}" }, sender: 2);
            RoomClient.CallEvent(PlaneEventCode.EventResponse, new() { [RoomClient.ContentKey] = new Table() }, sender: 0);
        }

        Assert.Equal((100, 4, true), (RoomClient.Dropped.Total, log.Lines.Count(line => line.Contains("dropped")), GameRoomMgr.Inst.IsInBattle));
    }

    [Theory]
    [InlineData("", true, 2)]
    [InlineData("", false, 1)]
    [InlineData("another group", false, null)]
    public void AMemberLearnsWhyItsGroupDoesNotGoOn(string groupId, bool isEarlyExit, int? error)
    {
        LunoEnvManager.Inst.Init();
        SGData.Put("GroupKeepMatchError", 2);
        GameRoomMgr.Inst.PrepareToRejoinGroup(new() { [CloudMsgKey.GroupIdHashCode] = 7, [CloudMsgKey.GroupId] = groupId, [CloudMsgKey.EarlyExit] = isEarlyExit });
        Assert.Equal(error, SGData.HasKey("GroupKeepMatchError") ? SGData.GetInt("GroupKeepMatchError") : null);
    }

    [Theory]
    [InlineData(2, Camp.Blue, Camp.Blue, 2, 0)] // beside the leader, as before
    [InlineData(0, Camp.Red, Camp.Red, 0, 2)] // led by somebody else before, or the seat was forgotten: the leader has it now
    [InlineData(0, Camp.Blue, Camp.Red, 1, 3)]
    [InlineData(3, Camp.Red, Camp.Red, 2, 0)]
    [InlineData(3, Camp.Null, Camp.Null, 3, 1)]
    public void AfterABattleAMemberStaysOnHisSide(int lastSeat, Camp own, Camp leaders, int wanted, int next)
    {
        GameRoomMgr.Inst.ActorsProperties =
        [
            new() { [CloudMsgKey.UserId] = Identifys.UserId, [CloudMsgKey.Camp] = (byte)own, [CloudMsgKey.GroupIdHashCode] = 7 },
            new() { [CloudMsgKey.UserId] = "other", [CloudMsgKey.Camp] = (byte)Camp.Red, [CloudMsgKey.GroupIdHashCode] = 8, [CloudMsgKey.IsGroupMaster] = true },
            new() { [CloudMsgKey.UserId] = "leader", [CloudMsgKey.Camp] = (byte)leaders, [CloudMsgKey.GroupIdHashCode] = 7, [CloudMsgKey.IsGroupMaster] = true },
        ];
        Assert.Equal([wanted, next], GameRoomMgr.Inst.SeatsAfterBattle(lastSeat)[..2]);
    }

    [Theory]
    [InlineData(0, 20), InlineData(300, 20), InlineData(301, 25), InlineData(500, 25), InlineData(501, 30)]
    public void TheStateRateFollowsThePing(int ping, int rate)
    {
        new WorldObject().AddComponent<NexoSettings>();
        Assert.Equal(rate, NexoSettings.GetSendRateOnSerialize(ping, NexoParams.GetParams()));
    }

    /// <summary>Every value differs, so that a field at a wrong offset shows.</summary>
    static AttrPack Plane(int id, int missileId)
    {
        var next = 0;
        T Filled<T>(T set) where T : notnull
        {
            foreach (var property in typeof(T).GetProperties().Where(property => property.PropertyType == typeof(float)))
                property.SetValue(set, (property.Name == "Speed" ? id : id % 100) + ++next * 0.25f); // inside the server's ranges
            return set;
        }

        return new AttrPack
        {
            PlaneProperty = Filled(new PlaneProperty { Id = id, CoatId = id * 100 }),
            CannonProperty = Filled(new CannonProperty { Id = 21, Count = 5 }),
            MissileProperty = Filled(new MissileProperty { Id = missileId, Count = 2, TargetType = TargetType.Air, LookCntOnce = 4 }),
            MissileGrProperty = Filled(new MissileProperty { Id = 31, TargetType = TargetType.Ground }),
            DecoyProperty = Filled(new DecoyProperty { Id = 41, Count = 3 }),
        };
    }

    static AttrPack Pack(Table unit) => new()
    {
        PlaneProperty = unit.Get<PlaneProperty>(CloudMsgKey.UnitProperty),
        CannonProperty = unit.Get<CannonProperty>(CloudMsgKey.CannonProperty),
        MissileProperty = unit.Get<MissileProperty>(CloudMsgKey.MissileProperty),
        MissileGrProperty = unit.Get<MissileProperty>(CloudMsgKey.MissileGrProperty),
        DecoyProperty = unit.Get<DecoyProperty>(CloudMsgKey.DecoyProperty),
    };

    static Table Crash(int uniqueIndex) => new()
    {
        [CloudMsgKey.HashCode] = HashCodeMgr.PlayerHashCode,
        [CloudMsgKey.DamageSource] = DamageSource.Terrain,
        [CloudMsgKey.Damage] = float.MaxValue,
        [CloudMsgKey.UniqueIndex] = uniqueIndex,
        [CloudMsgKey.NeedResponse] = true,
    };

    static bool Await(Task<bool> task)
    {
        Pumping.Until(() => task.IsCompleted, () => Engine.Step());
        return task.Result;
    }

    static string Match(int mode) => $$"""{ "mode": {{mode}}, "humans": 2 }""";

    Task<bool> Meet(int mode)
    {
        Settings.Set("server.room", Here);
        Settings.Set("server.roomPort", $"{host.Port}");
        return NexoHelper.EnterRoom("meeting", Match(mode));
    }

    /// <summary>Enters the meeting's room, and leaves it as soon as the client is in the given state.</summary>
    void CallOff(RoomClientState state)
    {
        var entering = Meet(mode: 103);
        Pumping.Until(() => RoomClient.State == state, () => Engine.Step());
        NexoHelper.LeaveRoom();
        Assert.Equal(state == RoomClientState.Joined, Await(entering));
    }

    /// <returns>The unit data of the player's plane in a team fight on the local server.</returns>
    Table Enter(AttrPack[] planes, AttrPack? free = null)
    {
        var actor = new Dictionary<string, object?> { ["185"] = planes.Select(NexoHelper.DescribePlane).ToList() };
        if (free != null) actor["187"] = new List<string> { NexoHelper.DescribePlane(free) };
        Assert.True(Await(NexoHelper.EnterRoom(null, """{ "mode": 103 }""", Json.Write(actor))));
        Pumping.Until(() => GameRoomMgr.Inst.GameStarted, () => Engine.Step());
        NexoClient.RaiseEvent(PlaneEventCode.ChangeSceneState, true);
        return Next<Table[]>(PlaneEventCode.UnitJoinBattlefield).Single(unit => HashCodeMgr.IsPlayer(unit.GetInt(CloudMsgKey.HashCode)));
    }

    T Next<T>(byte code)
    {
        heard.Clear();
        Pumping.Until(() => heard.Exists(message => message.Code == code), () => Engine.Step());
        return (T)heard.Find(message => message.Code == code).Content!;
    }
}
