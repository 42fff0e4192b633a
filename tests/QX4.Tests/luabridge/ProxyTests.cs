using Zarn;
using Zarn.QX4;

namespace QX4.Tests.LuaBridge;

public class ProxyTests : IDisposable
{
    /// <summary>Globals in which every function writes down how it was called, and answers 0 or what "answers" has for it.</summary>
    const string Recorder = """
        answers = { GetPlaneList = { 101, 418 }, GetPlaneEngineFlamePosition = vector }
        local function recorder(inner)
            return setmetatable(inner or {}, { __index = function(self, name)
                return function(first, ...)
                    local arguments = table.pack(...)
                    for i = 1, arguments.n do arguments[i] = tostring(arguments[i]) end
                    called = (first == self and ':' or '.') .. name .. '(' .. table.concat(arguments, ',') .. ')'
                    return answers[name] or 0
                end
            end })
        end
        CfgDataCollection = { PlaneMiscCfgData = recorder(), AIPlaneAttrCfgData = recorder(), IAPProductCfgData = recorder(), StrategyCfgData = recorder() }
        ProfileMgr = { LocalUserProfile = recorder { Prefs = recorder() }, CoatProfile = recorder() }
        ConfigDataHelper, SelectPlaneManager, ConfirmPage, PageHelper, TextManager, TipsMgr, GameRuntime, BattlefieldTaskCache =
            recorder(), recorder(), recorder(), recorder(), recorder(), recorder(), recorder(), recorder()
        """;

    readonly ScriptPackage package = new();

    public ProxyTests()
    {
        foreach (var module in (string[])["core.ProfileMgr", "core.SelectPlaneManager", "core.PageHelper", "core.TipsMgr", "page.ConfirmPage", "battle.BattleStatusMgr"])
            package.Write((module, ""));
    }

    public static TheoryData<string, Action> Calls => new()
    {
        { ":GetPlaneMaterialName(10100)", () => CfgDataAdapter.GetPlaneMaterialName(10100) },
        { ":GetMissilePrefabPathWithPlaneName(101,Missile_Long)", () => CfgDataAdapter.GetMissilePrefabPathWithPlaneName(101, "Missile_Long") },
        { ":GetAIAttrValueOrDefault(20001,54)", () => CfgDataAdapter.GetAIPlaneAttrValueOrDefault(20001, ParameterType.missileLockRange) },
        { ":GetSwitchWeaponId(1,2)", () => CfgDataAdapter.GetSwitchWeaponId(WeaponType.Missile, 2) },
        { ":GetWeaponJson(1,31,21,41)", () => ProfileAdapter.GetWeaponJson(1, 31, 21, 41) },
        { ":UpdateProductPrice(gold,5 €,5000000000,EUR)", () => CfgdataProxy.UpdateProductPrice("gold", "5 €", 5_000_000_000, "EUR") },
        { ":SetInt(DoubleClickSwitchCloseUp,2)", () => ProfileAdapter.SetDoubleClickSwitchCloseUp(2) },
        { ":GetBool(OpenCobra,true)", () => ProfileProxy.LocalUserProfileGetBool("OpenCobra", true) },
        { ":GetActiveWeapon(3,100)", () => ProfileAdapter.GetActiveWeapon(WeaponType.Decoy, GameMode.NEXO_VER_1V1) },
        { ":GetPlaneList(4,0,2)", () => Assert.Equal([101, 418], ProfileAdapter.GetSelectPlaneList(GameMode.SCUFFLE, 2)) },
        { ":GetPlaneEngineFlamePosition(101)", () => Assert.Equal(new Vector3(1, 2, 3), CfgDataAdapter.GetPlaneEngineFlamePosition(101)) },
        { ":ShowWithAll(Title,Text,nil,nil,No,nil,Yes,nil,false,true)", () => ConfirmPageProxy.Show("Title", "Text", "No", null, "Yes", null, true, false) },
        { ":ShowWithAll(Title,Text,Ok,nil,nil,nil,nil,nil,true,false)", () => ConfirmPageProxy.Show("Title", "Text", "Ok", null, false, true) },
        { ":GetPlaneInfoForShareForInterop([1,2])", () => PageHelperProxy.GetPlaneInfoForShare([1, 2]) },
        { ":ShowCommandInfo(Ace,7)", () => new WorldObject().AddComponent<TextManager>().ShowCommandInfo("Ace", 7) },
        { ":Create(Done,1)", () => TipsMgr.Inst.Create("Done", TipsType.Warning) },
        { ":OnCs2LuaMessage(19,nil)", () => GameRuntimeProxy.CallCs2LuaMessage(CrossLanMessageCode.KickedOut_GW, null) },
    };

    static LuaEnv Env => LunoEnvManager.Inst.Env;

    public void Dispose() => package.Dispose();

    [Theory, MemberData(nameof(Calls))]
    public void ACallBringsTheTableFirstAndThenItsArguments(string expected, Action call)
    {
        Env.Set("vector", new Vector3(1, 2, 3));
        Env.Run(Recorder);
        call();
        Assert.Equal(expected, Env.Get<string>("called"));
    }

    [Fact]
    public void NewScriptsAreCalledOnceTheyHaveTakenOver()
    {
        const string Text = "CfgDataCollection = { StrategyCfgData = { GetStrategyLev = function() return NUMBER end }, CoatCfgData = { GetDefaultCoat = function() return NUMBER end } }";
        static (int, int) Answers() => (CfgdataProxy.GetStrategyLev(1, 1), CfgDataAdapter.GetDefaultCoat(101));

        Env.Run(Text.Replace("NUMBER", "1"));
        Assert.Equal((1, 1), Answers());
        Env.Run(Text.Replace("NUMBER", "2"));
        Assert.Equal((1, 1), Answers());
        CfgdataProxy.Clear();
        Assert.Equal((1, 2), Answers());

        LunoEnvManager.Inst.Unload();
        Assert.Equal("The scripts have no table \"CfgDataCollection.StrategyCfgData\".", Assert.Throws<LuaException>(() => Answers()).Message);
        Env.Run(Text.Replace("NUMBER", "3"));
        Assert.Equal((3, 3), Answers());
    }

    [Fact]
    public void SingleValuesAreReadFromTheTablesOfTheMoment()
    {
        foreach (var reputation in new[] { 90, 70 })
        {
            Env.Run($"ProfileMgr = {{ ReputationProfile = {{ ReputationValue = {reputation} }} }} BattleStatusMgr = {{ BattleResult = {{ ['#reputation'] = 5 }} }}");
            Assert.Equal(reputation + 5, ProfileAdapter.GetRealtimeReputation());
        }
    }

    [Fact]
    public void WhatTheScriptsLackIsEmptyWhereTheGameGoesOnWithoutIt()
    {
        Env.Run("luaPageMgr = { GetPage = function() end, GetExistedPage = function() end } TipsMgr = {} ProfileMgr = { TeamProfile = {} }");
        HUDPageProxy.InWatching = true;
        HUDPageProxy.CannonBtnRelease();
        Env.Run("function luaPageMgr:GetPage() return {} end luaPageMgr.GetExistedPage = luaPageMgr.GetPage");
        HUDPageProxy.CannonBtnRelease();
        HUDPageProxy.ResetBtnClickMask();
        TipsMgr.Inst.Create("Done", TipsType.Common);

        Assert.False(HUDPageProxy.InWatching);
        Assert.Equal(0, ProfileProxy.GetJoinTime(5));
        Assert.Equal(0, CfgDataAdapter.GetAppCfgData_FakeBulletCnt());

        using var log = new LogCapture();
        Assert.Empty(ProfileAdapter.GetSelectPlaneList(GameMode.DUEL, 1));
        Assert.Equal(["Error: ============= 没拿到 LuaSelectPlaneManager 对象 =============", "Error: ============= 没拿到 GetPlaneList 函数 ============="], log.Lines);
    }

    [Fact]
    public void GettersGiveTheScriptsOwnTablesAndFunctionsOrNil()
    {
        Env.Run("""
            assert(CS.BattleMiscProxy.CareerRController == nil and CS.CfgdataProxy.CoatCfgData == nil)
            CareerRController, TextManager = {}, {}
            CfgDataCollection = { CoatCfgData = { GetDefaultCoat = function(_, planeId) return planeId * 100 end } }

            local coats = CS.CfgdataProxy.CoatCfgData
            assert(CS.BattleMiscProxy.CareerRController == CareerRController and coats == CfgDataCollection.CoatCfgData)
            assert(CS.CfgdataProxy.CoatCfgDataGetDefaultCoatFunc(coats, 101) == 10100)
            assert(CS.CfgdataProxy.CoatCfgDataIsSuitCoatFunc == nil and CS.BattleMiscProxy.onPlaneEnterPoint == nil)
            """);
        var texts = new WorldObject().AddComponent<TextManager>();
        Assert.Null(texts.LuaShowTaskInfo);
        Assert.Throws<LuaException>(() => texts.ShowTaskInfo("Land"));
        Assert.Throws<LuaException>(() => BattleMiscProxy.OnPlaneEnterPoint(1));
    }

    [Theory]
    [InlineData(GameMode.CareerR, "career stop, career slide")]
    [InlineData(GameMode.NEXO_FREE_FLIGHT, "free stop")]
    [InlineData(GameMode.CareerN, null)]
    public void OnlyTheControllerOfTheModeHearsOfTheRunway(GameMode mode, string? heard)
    {
        Env.Run("""
            local function hear(text) return function() heard = heard and heard .. ', ' .. text or text end end
            CareerRController = { OnPlaneStop = hear 'career stop', OnPlaneSlide = hear 'career slide' }
            FreeFlightController = { OnPlaneStop = hear 'free stop' }
            """);
        BattleContext.GameMode = mode;
        BattleMiscProxy.OnPlaneStop();
        BattleMiscProxy.OnPlaneSlide();
        Assert.Equal(heard, Env.Get<string>("heard"));
    }
}
