using System.Reflection;
using System.Text.Json;
using Nexo;
using Servers;
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.LuaBridge;

/// <summary>The scripts of the package as the game starts them.</summary>
public class ShippedScriptTests : IDisposable
{
    /// <summary>What the game asks only in battles whose scripts come with them.</summary>
    static readonly string[] ofBattles =
    [
        "InitMissileBattery", "InitCannonBattery", "SetIntelligent",
    ];

    readonly LogCapture log = new();

    public ShippedScriptTests()
    {
        Engine.Reset();
        PageMgr.PageLoader = Loader.UIPrefabLoader;
        Engine.Instantiate(Loader.UIPrefabLoader("UIRoot")!);
        LunoEnvManager.Inst.Init();
    }

    static LuaEnv Env => LunoEnvManager.Inst.Env;

    public void Dispose() => log.Dispose();

    [Fact]
    public void MusicThatWasInterruptedGoesOn()
    {
        Env.Run("""
            BGMController:PlayInGameMusic()
            BGMController._audioSource:Pause()
            BGMController:PlayInGameMusic()
            plays = BGMController._audioSource.IsPlaying
            """);
        Assert.True(Env.Get<bool>("plays"));
    }

    [Fact]
    public void SeveralScriptsHearThePushesOfTheServer()
    {
        Env.Run("""
            heard = ''
            local function hear(name) return function(text) heard = heard .. name .. text .. ' ' end end
            local code, leaver = CS.CrossLanMessageCode.CmdMsgReceived, hear 'leaver'
            GameRuntime:AddListener(code, leaver)
            GameRuntime:AddListener(code, function() error 'It fails.' end)
            GameRuntime:AddListener(code, hear 'page')
            GameRuntime.Messages[code] = hear 'package'
            CS.GameRuntimeProxy.CallCs2LuaMessage(code, 1)
            GameRuntime:RemoveListener(code, leaver)
            CS.GameRuntimeProxy.CallCs2LuaMessage(code, 2)
            """);
        Assert.Equal("package1 leaver1 page1 package2 page2 ", Env.Get<string>("heard"));
    }

    [Fact]
    public void TheyAnswerWhateverTheGameAsks()
    {
        var unanswered = new List<string>();
        foreach (var question in new[] { typeof(CfgdataProxy), typeof(ProfileProxy) }.SelectMany(proxy => proxy.GetMethods(BindingFlags.Public | BindingFlags.Static)))
        {
            if (question.ReturnType.IsSubclassOf(typeof(Delegate))) continue; // the getter of a function that another question calls
            try
            {
                question.Invoke(null, [.. question.GetParameters().Select(Sample)]);
            }
            catch (TargetInvocationException error)
            {
                unanswered.Add(question.Name);
                if (!ofBattles.Contains(question.Name)) Assert.Fail($"{question.Name}: {error.InnerException!.Message}");
            }
        }

        Assert.Equal(ofBattles.Order(), unanswered.Order());
        log.AssertNoErrors();

        static object? Sample(ParameterInfo parameter) => parameter.ParameterType switch
        {
            var type when type == typeof(int) => parameter.Name switch { "planeId" => 202, "coatId" => 20201, "aiId" or "aiID" => 20003, _ => 1 },
            var type when type == typeof(long) => 1L,
            var type when type == typeof(bool) => true,
            var type when type == typeof(string) => "Missile_Short",
            var type when type == typeof(List<int>) => new List<int> { 101 },
            _ => null,
        };
    }

    /// <summary>The game calls these in the middle of a battle, where a missing one would be an error.</summary>
    [Fact]
    public void TheyCanTellThePlayerWhateverTheGameTells()
    {
        Env.Run("require 'battle.TextManager'");
        var texts = new WorldObject().AddComponent<TextManager>();
        foreach (var function in typeof(TextManager).GetProperties().Where(property => property.PropertyType.IsSubclassOf(typeof(Delegate))))
            Assert.True(function.GetValue(texts) != null, function.Name);
    }

    [Theory]
    [InlineData(1, 1000, 1000, 16)]
    [InlineData(1, 1000, 1400, 29)]
    [InlineData(0, 1000, 1400, 13)]
    [InlineData(-1, 1400, 1000, -29)]
    public void AWinOverAStrongerSideBringsMoreMedals(int result, float own, float rival, int medals) =>
        Assert.Equal(medals, LunoEnvManager.Inst.FuncMgr!.CalcMedal(result, own, rival));

    [Fact]
    public void PlayersMeetWhereThereIsALandscape()
    {
        var terrain = TerrainCfgData.GetLoadTerrainName(LunoEnvManager.Inst.FuncMgr!.GetPvpTerrain());
        Assert.Contains(terrain, new[] { TerrainName.HD, TerrainName.HY, TerrainName.Dubai });
    }

    [Fact]
    public void TheHangarsChoiceFliesAndOutlivesNewScripts()
    {
        Env.Run("SelectPlaneManager = require 'core.SelectPlaneManager' SelectPlaneManager:Select(418) ProfileMgr.CoatProfile:SetActiveCoat(418, 41802)");
        ProfileProxy.SetInt("IsRevertY", 1);
        Identifys.SetUserToken("token", "1");
        LunoEnvManager.Inst.ImportUserProfile("""{ "_sn": 7, "UserProfile": { "UserAlias": "Ace", "Level": 12, "Gold": "much" } }""");
        LunoEnvManager.Inst.Unload();
        ProfileProxyCache.UserProfile_UserAlias = "";
        ProfileProxyCache.UserProfile_Level = 0;
        ProfileProxyCache.LocalUserProfile_IsRevertY = false;
        LunoEnvManager.Inst.Init();

        Assert.Equal([418], ProfileAdapter.GetSelectPlaneList(GameMode.SCUFFLE, 1));
        Assert.Equal([41802], ProfileAdapter.GetActiveCoats([418]));
        Assert.DoesNotContain(418, ProfileAdapter.GetWingPlaneList_Lua(GameMode.SCUFFLE, 1));
        Assert.Equal(("Ace", 12, 0, 7L), (ProfileAdapter.PlayerNickName, ProfileAdapter.PlayerLevel, ProfileProxyCache.UserProfile_Gold, ProfileProxyCache.SN));
        Assert.True(ProfileAdapter.IsRevertY);
        Assert.True(PlaneProfileUtils.ContainsPlane(106));
        Assert.False(PlaneProfileUtils.ContainsPlane(999));
    }

    [Fact]
    public void PlanesAreFlownInTheOrderInWhichTheyWereLastChosen()
    {
        Env.Run("SelectPlaneManager = require 'core.SelectPlaneManager' for _, id in ipairs { 301, 202, 418, 202, 101 } do SelectPlaneManager:Select(id) end");
        Assert.Equal([101, 202, 418], ProfileAdapter.GetSelectPlaneList(GameMode.NEXO_VER_4V4, 1));
    }

    [Fact]
    public void WeaponsFollowEachOtherWithinTheirKind()
    {
        Assert.Equal(1, ProfileAdapter.GetActiveWeapon(WeaponType.Missile, GameMode.SCUFFLE));
        Assert.Equal(2, CfgDataAdapter.GetSwitchWeaponId(WeaponType.Missile, 1));
        Assert.Equal(1, CfgDataAdapter.GetSwitchWeaponId(WeaponType.Missile, 3));
        Assert.Contains("\"41\"", ProfileAdapter.GetWeaponJson(1, 31, 21, 41));
    }

    [Fact]
    public void FiveMinutesForOneStarPayMoreThanTwoForThree()
    {
        Assert.InRange(Earn(stars: 0, minutes: 8), 1, 5); // for who only waits
        FightConsumeMgr.GetConsumeWeapon()[21] = 1;
        Assert.True(Earn(stars: 1, minutes: 5) > Earn(stars: 3, minutes: 2));
        Assert.True(Earn(stars: 3, minutes: 2) > Earn(stars: 0, minutes: 2));

        static int Earn(int stars, int minutes)
        {
            var before = Preferences.GetInt("PowerCrystals");
            Env.Run($"require('battle.Spoils').grant({stars}, {60 * minutes})");
            return Preferences.GetInt("PowerCrystals") - before;
        }
    }

    [Fact]
    public void WhoIsBackAfterHisGameWasKilledIsPaidOnceForTheTimeBefore()
    {
        MeetFriends();
        Env.Run("""
            begin()
            later(120)
            begin():PayIfCutOff()
            """);
        var paid = Preferences.GetInt("PowerCrystals");
        Assert.InRange(paid, 14, 19); // for two minutes
        Env.Run("begin():PayIfCutOff()");
        Assert.Equal(paid, Preferences.GetInt("PowerCrystals"));
    }

    /// <summary>He has not fired again when the battle ends, or has not even loaded it. Whoever has come for the first time gets nothing for that.</summary>
    [Theory]
    [InlineData("begin()", 300, 35)]
    [InlineData("resume()", 300, 35)]
    [InlineData("resume()", 0, 0)]
    public void WhoIsBackOnlyForTheEndOfABattleIsPaidForTheTimeBefore(string comesBack, int secondsBefore, int least)
    {
        MeetFriends();
        Env.Run($$"""
            if {{secondsBefore}} > 0 then begin() end
            later({{secondsBefore}})
            CS.Zarn.FightConsumeMgr.Clear()
            local battle = {{comesBack}}
            package.loaded['battle.room.Result'].read = function() return { title = 'FightWon', stars = 0, figure = '' } end
            battle:FinishBattle_Online('{}', false)
            """);
        Assert.InRange(Preferences.GetInt("PowerCrystals"), least, least + 5);
    }

    [Fact]
    public void WhoWasCutOffTooEarlyToBePaidIsPaidForThatTimeLater()
    {
        MeetFriends();
        Env.Run("""
            begin():PayIfCutOff()
            later(50)
            begin():PayIfCutOff()
            later(120)
            begin():PayIfCutOff()
            """);
        Assert.InRange(Preferences.GetInt("PowerCrystals"), 19, 24); // for 170 seconds
    }

    /// <summary>Scripts can then call begin() or resume() for a room battle that runs or is still being loaded, and later(seconds).</summary>
    static void MeetFriends()
    {
        NexoHelper.MeetingRoom = "meeting";
        GameRoomMgr.Inst.RoomName = "room";
        GameRoomMgr.Inst.StartGame();
        FightConsumeMgr.GetConsumeWeapon()[21] = 1;
        Env.Run("""
            local RoomBattle, now, shift = require 'battle.room.RoomBattle', os.time, 0
            os.time = function() return now() + shift end
            function later(seconds) shift = shift + seconds end
            function resume()
                local battle = setmetatable({ mode = { name = 'TeamFight', begin = function() end, board = function() end } }, { __index = RoomBattle })
                battle.battlefield, battle.standing = { Player = { IsAlive = true } }, { own = 0, rival = 0 }
                return battle
            end
            function begin()
                local battle = resume()
                battle:Begin()
                return battle
            end
            """);
    }

    [Fact]
    public void AScriptCanReplaceTheWholeStepOfARoll()
    {
        var flight = new TestFlight();
        flight.Fly.StartAero((int)AerobaticType.RollLeft);
        Env.Run("CS.OrrinEngine.LuaPatches.Set(CS.Zarn.AeroHorizRoll, 'DoPlayerHorizonRoll', function() end)");
        Engine.StepFor(0.5);
        Assert.Equal(0, flight.Plane.Position.X, 0.001);
    }

    /// <summary>The room server has them in its table, and the client in <see cref="GameModeHelper"/>.</summary>
    [Fact]
    public void ARoomModeShowsTheSeatsAndTheScoreToWinThatTheServerPlaysBy()
    {
        using var table = JsonDocument.Parse(TestRooms.TableText, new() { CommentHandling = JsonCommentHandling.Skip });
        Assert.All(table.RootElement.GetProperty("modes").EnumerateObject(), mode =>
        {
            BattleContext.GameMode = (GameMode)int.Parse(mode.Name);
            Assert.Equal(mode.Value.GetProperty("seats").GetInt32(), GameModeHelper.GetPlayerCount(BattleContext.GameMode));
            if (!mode.Value.TryGetProperty("scoreToWin", out var score)) return;
            Env.Run("score = require('battle.room.RoomMode').scoreToWin()");
            Assert.Equal(score.GetInt32(), Env.Get<int>("score"));
        });
    }

    [Fact]
    public void ATipIsReadAndGoesByItself()
    {
        TipsMgr.Inst.Create("The group was dissolved.", TipsType.Warning);
        var tip = PageMgr.GetExistedPage("TipPage")!;
        Assert.Equal("The group was dissolved.", tip.WorldObject.GetComponentInChildren<Text>()!.text);

        Engine.StepFor(8);
        Assert.False(tip.Shown);
    }

    [Fact]
    public void PagesTakeNoInputWhileARequestRuns()
    {
        var group = PageMgr.UIParent!.WorldObject;
        PageHelperProxy.InputEnabled = false;
        Assert.False(PageHelperProxy.InputEnabled);
        Assert.False(group.GetComponent<CanvasGroup>()!.Interactable);
        PageHelperProxy.InputEnabled = true;
        Assert.True(group.GetComponent<CanvasGroup>()!.Interactable);
    }
}
