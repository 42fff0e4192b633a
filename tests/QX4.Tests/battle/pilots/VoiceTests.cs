using Zarn;

namespace QX4.Tests.Battle;

public class VoiceTests
{
    readonly List<string> heard = [];

    public VoiceTests()
    {
        Engine.Reset();
        UnitsAudioHelper.LoadAudioConfigData();
        ProfileProxyCache.LocalSettings_PilotSoundVolume = 1;
        Messenger<string, float>.AddListener(VoiceMgr.PilotSpeaks, (clipId, _) => heard.Add(clipId));
    }

    [Theory]
    [InlineData(0, 0, "pilot_start_male pilot_win_male")]
    [InlineData(201, 250, "pilot_start_male")]
    [InlineData(250, 201, "pilot_win_male")]
    [InlineData(201, 301, "pilot_start_male pilot_win_male")]
    public void OfTwoVoicesInOneGroupTheLowerPeriodIsHeard(int first, int second, string expected)
    {
        (VoiceMgr.VoicePeriod["StartBattle_male"], VoiceMgr.VoicePeriod["FightWin_male"]) = (first, second);
        AudioUtils.PlayPilotVoice("StartBattle_male", queue: false);
        AudioUtils.PlayPilotVoice("FightWin_male", queue: false);
        Step(seconds: 5);
        Assert.Equal(expected, string.Join(' ', heard));
    }

    [Theory]
    [InlineData(0, 0, 0.1f, "pilot_lose_female")]
    [InlineData(103, 0, 0.1f, "pilot_draw_female")]
    [InlineData(103, -1, 0.1f, "pilot_lose_female")]
    [InlineData(103, 1, 0, "pilot_win_female")]
    public void TheLastWordWaitsUntilThePilotHasFinishedSpeaking(int mode, int result, float secondsBefore, string expected)
    {
        PilotMgr.Inst.SetPlayerPilotMember(HashCodeMgr.PlayerHashCode, new() { CfgId = 1002, Plane = 101 });
        BattleContext.AddPlayerHistoryPlane(101);
        AudioUtils.OnPilotInjured(1002);
        Step(secondsBefore);
        AudioUtils.OnBattleFinish(mode, result, 0);
        Step(seconds: 0.5f);
        Assert.Equal(["pilot_wounded_female"], heard);
        Step(seconds: 4);
        Assert.Equal(["pilot_wounded_female", expected], heard);
    }

    [Fact]
    public void EveryLineHasItsClipAndItsWords()
    {
        var (voices, texts) = (CfgDataCollection.GetVoiceCfgData(), Loader.LanguageLoader("English")!.Dict);
        foreach (var clipId in new[] { SystemLanguage.Chinese, SystemLanguage.English }.SelectMany(language => voices.GetVoiceDic(language).Values).SelectMany(clips => clips).Distinct())
        {
            Assert.True(UnitsAudioHelper.GetAudioClip(clipId).Exists(), clipId);
            Assert.Contains(clipId[..clipId.LastIndexOf('_')], texts);
        }
    }

    static void Step(float seconds)
    {
        for (var i = 0; i < seconds * 20; i++) Engine.Step(0.05);
    }
}
