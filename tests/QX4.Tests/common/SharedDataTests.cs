/*
 * Tests state shared between C# and Lua: scoped values, values handed to the next scene, the
 * server clock, unlocked features and the user profile. Tests typically prepare the script side
 * with Env.Run, call the C# side and read the effect from either. Several mark a module as loaded
 * and define its global table by hand, so that a later require doesn't load the real module over
 * it. The constructor resets the engine first.
 */
using Messegers;
using Zarn;

namespace QX4.Tests;

public class SharedDataTests
{
    public SharedDataTests() => Engine.Reset();

    /// <summary>
    /// Looked up at each use, so no test keeps an environment from before a reset.
    /// </summary>
    static LuaEnv Env => LunoEnvManager.Inst.Env;

    [Fact]
    public void CodeAndScriptsShareValuesForASceneOrTheGame()
    {
        // A missing key reads as 0, so this stores 1. The scripts return it as a 64-bit integer,
        // hence 1L further down.
        SGData.Put("FirstRailGunShoot", SGData.GetInt("FirstRailGunShoot") + 1);
        SGData.Put("inputAcceleration_az", new Vector3(1, 2, 3));
        SGData.Put("kept", false, SGData.DataScope.Game);

        Assert.Equal(1L, Env.Run("return SGData:Get('FirstRailGunShoot')")[0]);
        Assert.Equal(new Vector3(1, 2, 3), SGData.Get("inputAcceleration_az"));
        Assert.False(SGData.HasKey("FirstRailGunShoot", SGData.DataScope.Game));
        // Popping removes the value, so the second call finds nothing and returns its default, 7.
        Assert.Equal(1, SGData.PopInt("FirstRailGunShoot", 7));
        Assert.Equal(7, SGData.PopInt("FirstRailGunShoot", 7));

        SGData.Destroy();
        Engine.Step();
        Assert.False(SGData.HasKey("inputAcceleration_az"));
        // False was stored while the default is true, so a false result proves that the game value
        // outlived the destruction of the scene's values.
        Assert.False(SGData.GetBool("kept", true, SGData.DataScope.Game));
    }

    [Fact]
    public void OnlyTheOperationThatLacksItsFunctionFails()
    {
        // The preload entry makes loading the module fail. A default of 7 must not hide that
        // failure.
        Env.Run("package.preload['zarn.SGData'] = function() error('not yet') end");
        Assert.Throws<LuaException>(() => SGData.GetInt("a", 7));

        // Removing the entry lets the real module load, after which only Pop is taken away. Put
        // and GetInt must go on working.
        Env.Run("package.preload['zarn.SGData'] = nil; require('zarn.SGData'); SGData.Pop = nil");
        using var log = new LogCapture();
        Assert.Throws<LuaException>(() => SGData.Pop("a"));
        Assert.Single(log.Lines, "Error: get lua function error");

        SGData.Put("a", 1);
        Assert.Equal(1, SGData.GetInt("a", 7));
    }

    [Fact]
    public void ASyncFailsWithoutTheScriptsTableButNotWithoutItsFunction()
    {
        // The module counts as loaded but its global table is absent, so the script call throws.
        Env.Run("package.loaded['core.TimeManager'] = true");
        var clock = new WorldObject().AddComponent<TimeManager>();
        Assert.Throws<LuaException>(() => clock.ResetServerTime(5000));
        // The clock is set before the scripts are told, so it holds 5000 ms as 5 seconds despite
        // the exception.
        Assert.Equal(5, clock.ServerTimestamp);

        Env.Run("TimeManager = {}");
        clock.ResetServerTime(6000);
    }

    [Fact]
    public void ValuesReachTheNextScene()
    {
        TestContent.Use(("scene/Battle.json", """{ "children": [] }"""));
        TempData.Inst.Put("LastNBMission", 3);
        TempData.Inst.Put("LastEnterMode", "LABS");
        // Putting null removes the key.
        TempData.Inst.Put("LastEnterMode", null);
        Scenes.Load("scene_Battle");
        Engine.Step();

        Assert.False(TempData.Inst.Has("LastEnterMode"));
        Assert.Equal(3, TempData.Inst.Pop("LastNBMission"));
        Assert.Null(TempData.Inst.Pop("LastNBMission"));
    }

    [Fact]
    public void ASyncSetsTheClockAndTellsEverybody()
    {
        // Storing into self.heard works only if the table is passed as self.
        Env.Run("package.loaded['core.TimeManager'] = true; TimeManager = { ResetServerTime = function(self, ms) self.heard = ms end }");
        var clock = new WorldObject().AddComponent<TimeManager>();
        var heard = 0;
        Callback listener = () => heard++;
        Messenger.AddListener("ResetServerTime", listener);

        Assert.Equal(default, clock.WeekFirstDay);
        clock.ResetServerTime(1710691200_500); // Sunday 2024-03-17, 16:00:00.5 UTC: Monday in the game's zone
        Assert.Equal((1710691200, 1710691200_500), (clock.ServerTimestamp, clock.ServerTimestamp_MS));
        Assert.Equal((1, 1710691200_500), (heard, Env.Get<long>("TimeManager.heard")));
        Assert.Equal(new DateTime(2024, 3, 18), clock.ClientTrustyNowTime);
        // In the game's zone it is exactly Monday 00:00, so the week starts on this very day and a
        // full 86400 seconds remain until tomorrow.
        Assert.Equal(new DateTime(2024, 3, 18), clock.WeekFirstDay);
        Assert.Equal(86400, clock.SecondsToTomorrow);

        TimeEx.PauseTime();
        Engine.StepFor(2);
        // The smooth clock follows real time during a pause: 200.5 + 2 = 202.5 in the last digits.
        Assert.Equal(1710691202.5, clock.SmoothServerTimestamp, 3);

        clock.UpdateTimezone(0);
        // At offset 0 the same instant is still Sunday, which belongs to the week from the 11th.
        // The server's own zone is unaffected and stays on the 18th.
        Assert.Equal(new DateTime(2024, 3, 11), clock.WeekFirstDay);
        Assert.Equal(new DateTime(2024, 3, 18), clock.ServerDateTimeAtServerTimeZoom.Date);
    }

    /// <summary>
    /// All four texts name midnight UTC. The one without an offset is read as UTC+8, so its 08:00
    /// is the same instant.
    /// </summary>
    [Theory]
    [InlineData("2024-03-17 08:00:00")]
    [InlineData("2024-03-17T02:00:00+02:00")]
    [InlineData("2024-03-16T19:00:00-05:00")]
    [InlineData("2024-03-17T00:00:00Z")]
    public void ServerTextsAreInTheServersZone(string text) =>
        Assert.Equal(new DateTime(2024, 3, 17, 0, 0, 0), TimeManager.ServerTimeStringToDateTime(text).ToUniversalTime());

    [Fact]
    public void UnlockedFeaturesComeFromTheScripts()
    {
        Env.Run("package.loaded['core.GameFuncMgr'] = true; GameFuncMgr = { IsMissileGrUnlocked = true }");
        Assert.True(GameFuncMgr.IsMissileGrUnlocked);
        // The table has no such field, and a missing flag counts as locked.
        Assert.False(GameFuncMgr.IsTeamUnlocked);
    }

    [Fact]
    public void ScriptsTellWhoThePlayerIs()
    {
        Env.Run("CS.ProfileProxyCache.UserProfile_id = 4711");
        Assert.Equal(4711, TagUtils.Decode(UserProfile.Inst.PlayerTag));
        // Assigning this property runs the text as a script, whose effect shows in Level.
        UserProfile.Inst.LuaDebug = "CS.ProfileProxyCache.UserProfile_Level = 12";
        Assert.Equal(12, UserProfile.Inst.Level);
    }
}
