/*
 * Plays queues of camera clips from Lua during a flight and checks the cues, the captions,
 * skipping and the return to the normal view. Begin starts a film whose callbacks write its course
 * into the Lua global story, such as "1 2 end " for two clips. AssertEnds waits until the film is
 * over, then compares story and looks at the camera, the fade and the pages. Begin must come
 * first, as it also empties story.
 */
using Zarn;
using Zarn.QX4;
using static QX4.Tests.Battle.Player;

namespace QX4.Tests.Battle;

/// <summary>Queues of camera clips, played through the scripts in a free flight.</summary>
public sealed class FilmTests : IDisposable
{
    readonly LogCapture log = new();
    readonly Player player;

    public FilmTests()
    {
        AiArena.Boot("require('battle.Flight').begin(CS.Zarn.QX4.GameMode.SURVIVAL, 'Sea')");
        // One object serves both as the engine's input and as the player's hands; with two, his
        // keys would not reach the game.
        var hands = new ManualInput();
        (Input.Source, player) = (hands, new Player(hands));
        Engine.StepFor(5);
    }

    static LuaEnv Lua => LunoEnvManager.Inst.Env;

    public void Dispose()
    {
        log.Dispose();
        // A missing clip is part of one test, so errors that name it are let through.
        Assert.DoesNotContain(log.Lines, line => line.StartsWith("Error", StringComparison.Ordinal) && !line.Contains("NoSuchClip", StringComparison.OrdinalIgnoreCase));
    }

    [Theory]
    [InlineData(false, "1 2 end ")]
    [InlineData(true, "1 end ")]
    public void ClipsWithoutTimesStillGiveThePictureBack(bool skips, string story)
    {
        Begin("'EntryDive', 'EntryDive'");
        Assert.True(BattleManager.Inst.IsInMovie && CameraManager.IsCameraActive(CameraType.MovieCam));
        Assert.True(PageMgr.IsPageActive("FilmPage") && !PageMgr.IsPageActive("HUDPage"));

        // One Enter ends the whole film, not just its clip: the second is not announced, and story
        // reads "1 end ".
        if (skips) Play(player.Tap(Key.Enter));
        AssertEnds(story);
    }

    [Fact]
    public void AClipsTimesCueItsCaptionAndAMissingClipEndsTheFilm()
    {
        var cues = new List<int>();
        // Must listen before the film begins, because the first two cues come within the second
        // that Begin steps.
        Messenger<int>.AddListener("DramaAnimEvt", cues.Add);
        Begin("'DramaAnim_a1', 'NoSuchClip'");
        Assert.Equal([0, 1], cues);
        Engine.StepFor(1);
        Assert.Contains(LanguageManager.GetValue("PullUp"), TextsOf("FilmPage"));

        AssertEnds("1 end ");
        Assert.Equal([0, 1, 4, 2], cues.Take(4));
    }

    [Fact]
    public void ASkipBetweenTwoClipsCountsForTheNext()
    {
        Begin("'EntryDive', 'EntryDive'");
        // The first clip has stopped and the second hasn't started, so the key falls into the gap.
        Play(Until(() => !MovieCameraAnimator.Inst.IsPlaying, 20));
        Play(player.Tap(Key.Enter));
        Engine.StepFor(1);
        // No waiting time is left here: the second clip, though announced, must already have been
        // skipped.
        AssertEnds("1 2 end ", seconds: 0);
    }

    [Fact]
    public void AFilmEndsWithThePlaneThatItFollows()
    {
        Begin("'EntryDive', 'EntryDive'");
        // The script's target is the player's plane, so the film loses what it follows.
        BattleContext.Player!.SetActive(false);
        Engine.StepFor(0.1);
        Assert.Equal("1 end ", Lua.Get<string>("story"));
        Assert.True(!BattleManager.Inst.IsInMovie && PageMgr.IsPageActive("HUDPage") && !PageMgr.IsPageActive("FilmPage"));
    }

    /// <summary>
    /// The clips are pasted into a Lua table, so each name needs its own quotes.
    /// </summary>
    static void Begin(string clips)
    {
        Lua.Run($$"""
            story = ''
            local clips = CS.System.Collections.Generic.List(CS.System.String)()
            for _, name in ipairs { {{clips}} } do clips:Add(name) end
            require('battle.Film').play {
                clips = clips, target = function() return CS.Zarn.BattleContext.PlayerUnitManager end, captions = { 'PullUp' },
                onClip = function(number) story = story .. number .. ' ' end,
                onEnd = function() story = story .. 'end ' end,
            }
            """);
        Engine.StepFor(1);
    }

    static void AssertEnds(string story, float seconds = 20)
    {
        Play(Until(() => !BattleManager.Inst.IsInMovie, seconds));
        Engine.StepFor(1.5);
        Assert.Equal(story, Lua.Get<string>("story"));
        Assert.True(CameraManager.IsCameraActive(CameraType.MainCam) && !FadeControl.Inst.IsBlocking);
        Assert.True(PageMgr.IsPageActive("HUDPage") && PageMgr.IsPageActive("GuidePage") && !PageMgr.IsPageActive("FilmPage"));
    }
}
