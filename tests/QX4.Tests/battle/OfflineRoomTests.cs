using Nexo;
using Zarn;
using Zarn.QX4;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace QX4.Tests.Battle;

/// <summary>The room of a solo battle, before any scene is loaded.</summary>
public sealed class OfflineRoomTests
{
    readonly List<byte> heard = [];

    public OfflineRoomTests()
    {
        Engine.Reset();
        new WorldObject().AddComponent<NexoPlugin>().WorldObject.AddComponent<NexoPluginServer>();
        GameRoomMgr.Inst.CanLoadBattlefield = false;
        RoomClient.EventReceived += (code, _, _) => heard.Add(code);
    }

    [Fact]
    public void TheBattleBeginsOnceAfterHalfASecondOfRealTime()
    {
        // Game time stands still from here on, so the start can only come from a clock that
        // ignores the pause.
        TimeEx.PauseTime();
        NexoHelper.OfflineMode(GameMode.DUEL);
        // The second request replaces the first before its half second is over. Only one start may
        // be heard, and it carries the mode and terrain of this call.
        NexoHelper.OfflineMode(GameMode.LABS_NAVAL_BATTLE, TerrainName.HY, new Table { [CloudMsgKey.WeatherId] = 4, [CloudMsgKey.MissionId] = 7 });
        Engine.StepFor(0.45);
        Assert.Empty(heard);

        Engine.StepFor(1);
        Assert.Equal([PlaneEventCode.StartLoadBattlefield], heard);
        // The weather of 4 that was asked for is not taken over in this battle and stays 0, while
        // the mission id is passed on.
        Assert.Equal((GameMode.LABS_NAVAL_BATTLE, TerrainName.HY, 0), (BattleContext.GameMode, BattleContext.TerrainName, GameRoomMgr.Inst.WeatherId));
        Assert.Equal(7, GameRoomMgr.Inst.GameProperties[CloudMsgKey.MissionId]);
    }

    [Theory]
    [InlineData(PlaneEventCode.ChangeSceneState, "20")]
    [InlineData(PlaneEventCode.SendCommand, "59")]
    [InlineData(PlaneEventCode.MissileFire, "")]
    public void ItAnswersWhatABattleNeeds(byte code, string answers)
    {
        NexoHelper.OfflineMode(GameMode.SURVIVAL);
        NexoClient.RaiseEvent(code, true);
        // The answer is there without a frame in between. The codes are joined as numbers, and the
        // empty text means that the event gets no answer.
        Assert.Equal(answers, string.Join(' ', heard));
    }

    [Fact]
    public void ABattleOfTheWrongKindOfContentIsDropped()
    {
        // The content is a text where a table is expected. The event has to be ignored without an
        // exception and without starting a game.
        RoomClient.CallEvent(PlaneEventCode.StartLoadBattlefield, new() { [RoomClient.ContentKey] = "text" }, sender: 0);
        Engine.StepFor(0.1);
        Assert.False(GameRoomMgr.Inst.GameStarted);
    }

    [Fact]
    public void ALostNetworkIsToldFromItsThirdFrame()
    {
        new WorldObject("Language").AddComponent<LanguageManager>().LoadLanguage();
        PageMgr.PageLoader = Loader.UIPrefabLoader;
        Engine.Instantiate(Loader.UIPrefabLoader("UIRoot")!);
        LunoEnvManager.Inst.Init();
        new WorldObject().AddComponent<NetworkMonitor>();
        Host.Reachability = Reachability.None;
        Engine.Step();
        Engine.Step();
        // Two frames without a network are tolerated, so a short dropout does not open the page.
        Assert.False(PageMgr.IsPageActive("NetworkUnreachPage"));
        Engine.Step();
        Assert.True(PageMgr.IsPageActive("NetworkUnreachPage"));

        Host.Reachability = Reachability.LocalNetwork;
        Engine.StepFor(1);
        Assert.False(PageMgr.IsPageActive("NetworkUnreachPage"));
    }
}
