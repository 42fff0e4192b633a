using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

public class SoundTests
{
    public SoundTests()
    {
        Engine.Reset();
        ProfileProxyCache.LocalSettings_SoundVolume = 0.5f;
    }

    [Fact]
    public void TheTableTellsWhatPlaysAndHowLoud()
    {
        TestContent.Use(("audio/AudioConfig.json", """
            { "// a": "x", "Plain": "p", "Quiet": "q, 0.5", "Gun": "g", "Gun_fire": "f,0.25,more", "Gun_die": "none" }
            """));
        UnitsAudioHelper.LoadAudioConfigData();

        Assert.Null(UnitsAudioHelper.GetAudioPath("// a"));
        Assert.Equal("q", UnitsAudioHelper.GetAudioPath("Quiet"));
        Assert.Equal("f", UnitsAudioHelper.GetAudioPath("Gun", SoundType.fire));
        Assert.Equal([1, 0.5f, 0.25f], [
            UnitsAudioHelper.GetAudioVolume("Plain"), UnitsAudioHelper.GetAudioVolume("Quiet"), UnitsAudioHelper.GetAudioVolume("Gun", SoundType.fire)]);
        Assert.Equal(-1, UnitsAudioHelper.PlayClip("Unknown", Vector3.Zero));
        Assert.Equal(-1, UnitsAudioHelper.PlayClip("Gun", Vector3.Zero, SoundType.die));
    }

    [Fact]
    public void EverySoundOfTheGameIsThere()
    {
        UnitsAudioHelper.LoadAudioConfigData();
        var ids = (Json.Parse(Loader.AudioConfigLoader()!.Text) as Dictionary<string, object?>)!.Keys;
        Assert.All(ids, id => Assert.True(UnitsAudioHelper.GetAudioClip(id).Exists(), id));
    }

    [Fact]
    public void ASeventhSoundTakesTheSecondOnesPlace()
    {
        UnitsAudioHelper.LoadAudioConfigData();
        var ids = Enumerable.Range(0, 7).Select(i => UnitsAudioHelper.PlayClip("Missile_exp", new Vector3(i, 0, 0))).ToList();
        var sources = UnitsAudioHelper.GetAudioSourceList(ids);
        Assert.Equal([0, 6, 2, 3, 4, 5], sources.Select(source => source.Transform.Position.X));
        Assert.All(sources, source => Assert.Equal(0.5f, source.audioSource.Volume));

        UnitsAudioHelper.StopClip(ids[1]); // its source plays something else by now
        Assert.All(sources, source => Assert.True(source.IsActive));
        UnitsAudioHelper.StopClip(ids[6]);
        Assert.False(sources[1].IsActive);
    }

    [Fact]
    public void ASoundGoesWithItsTarget()
    {
        UnitsAudioHelper.LoadAudioConfigData();
        var target = new WorldObject("Target").Transform;
        var id = UnitsAudioHelper.PlayClip("EnterDfm", target);
        target.Position = new Vector3(9, 0, 0);
        Engine.Step();
        Assert.Equal(target.Position, Assert.Single(UnitsAudioHelper.GetAudioSourceList([id])).Transform.Position);

        ProfileProxyCache.LocalSettings_SoundVolume = 0;
        Assert.Equal(-1, UnitsAudioHelper.PlayClip("EnterDfm", target));
    }

    [Fact]
    public void SilentButtonsAndVoicesThatEndLeaveWarningsAlone()
    {
        UnitsAudioHelper.LoadAudioConfigData();
        AudioManager.InstAC.WorldObject.AddComponent<AudioListener>();
        VistaTools.soundVolume = 0;
        AudioUtils.PlayVoiceClip("PullUp", VoiceType.Common);
        var warning = UnitsAudioHelper.PlayUIClip("MissileIncomming");
        Assert.Null(UnitsAudioHelper.PlayWidgetClip("BtnClip01"));

        AudioUtils.StopPlayVoice();
        Assert.True(warning!.IsPlaying);
    }

    [Fact]
    public void AClickThatLeadsToAnotherSceneIsHeardToItsEnd()
    {
        var button = new WorldObject("Button");
        button.AddComponent<Button>();
        button.AddComponent<WidgetSound>().OnSubmit();
        var click = WorldObject.FindComponents<AudioSource>().Single(source => source.IsPlaying);
        Scenes.Load("scene_HY");
        Engine.Step();
        Assert.Equal((false, true), (button.Exists(), click.Exists() && click.IsPlaying));
    }

    [Fact]
    public void APauseHoldsTheSoundsOfTheWorld()
    {
        UnitsAudioHelper.LoadAudioConfigData();
        var launch = Assert.Single(UnitsAudioHelper.GetAudioSourceList([UnitsAudioHelper.PlayClip("Missile_fire_1", Vector3.Zero)]));
        Engine.StepFor(0.5);
        TimeEx.PauseTime();
        Engine.StepFor(9);
        Assert.False(launch.IsActive);
        TimeEx.ResumeTime();
        Engine.StepFor(0.5);
        Assert.True(launch.IsActive);
        Assert.Equal(1, launch.audioSource.Time, 0.1f);
    }
}
