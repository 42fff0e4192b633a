/*
 * Checks playback by listening to it: frames are stepped, a Mixer fills a buffer, and the last
 * left sample is compared with a known value. The ramp clip makes this possible, since its
 * loudness tells the position: at 0.5 s the sample is 500 * 20 = 10000, and 10000 / 32768 is about
 * 0.3. Tests that need no samples read the source's time or the computed loudness instead.
 * SoundStage.Output is static, so each test that needs a device sets its own and Dispose removes
 * it.
 */
namespace OrrinEngine.Tests;

public sealed class AudioSourceTests : IDisposable
{
    /// <summary>One second that grows evenly louder, so that a sample tells its position.</summary>
    readonly AudioClip ramp = new(Enumerable.Range(0, 1000).Select(i => (short)(i * 20)).ToArray(), channels: 1, rate: 1000);
    readonly AudioClip silence = new(new short[1000], channels: 1, rate: 1000);
    readonly AudioSource source;

    public AudioSourceTests()
    {
        Engine.Reset();
        source = new WorldObject("source").AddComponent<AudioSource>();
        source.Clip = ramp;
    }

    public void Dispose() => SoundStage.Output = null;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void PlayingFollowsTheRealClockWithAndWithoutADevice(bool hasDevice)
    {
        // Time.Scale almost stops game time, yet the position must advance by real seconds times
        // pitch: 0.25 * 2 = 0.5. The paused second adds nothing, 0.1 s more gives 0.7, and the
        // last 0.2 s would reach 1.1, past the end of the one-second clip.
        SoundStage.Output = hasDevice ? new Mixer() : null;
        source.Pitch = 2;
        source.Play();
        Time.Scale = 0.00001f;
        Engine.StepFor(0.25);
        Assert.Equal(0.5f, source.Time, 0.001f);

        source.Pause();
        Engine.StepFor(1);
        Assert.False(source.IsPlaying);
        source.Play();
        Engine.StepFor(0.1);
        Assert.Equal(0.7f, source.Time, 0.001f);

        Assert.True(source.IsPlaying);
        Engine.StepFor(0.2);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void ALoopGoesOnAndDeactivatingEndsIt()
    {
        source.Loop = true;
        source.Play();
        // Two full rounds and a quarter leave the position at 0.25. Without the loop it then
        // reaches 0.75, still inside the clip, so only the deactivation can end it.
        Engine.StepFor(2.25);
        Assert.Equal(0.25f, source.Time, 0.001f);
        source.Loop = false;
        Engine.StepFor(0.5);
        Assert.True(source.IsPlaying);
        source.WorldObject.SetActive(false);
        source.WorldObject.SetActive(true);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void TheSpeakersGetAllThatPlays()
    {
        SoundStage.Output = new Mixer();
        source.Play();
        Assert.Equal(0.3f, Hear(0.5), 0.01f);

        // Both sounds add up: the source is at 0.7 s (about 0.42) and the one-shot at 0.2 s (about
        // 0.12), halved by its volume to 0.06.
        source.PlayOneShot(ramp, 0.5f);
        Assert.Equal(0.42f + 0.06f, Hear(0.2), 0.01f);

        source.Mute = true;
        // This result is ignored on purpose, which leaves the mixer a moment to go silent; only
        // the next stretch must be exactly zero. The same holds after Stop below.
        Hear(0.1);
        Assert.Equal(0, Hear(0.1));
        Assert.True(source.IsPlaying);

        source.Mute = false;
        Hear(0.05);
        source.Stop();
        Hear(0.05);
        Assert.Equal(0, Hear(0.05));
    }

    [Fact]
    public void AOneShotIsHeardFromItsBeginningHoweverLateItsSamplesCome()
    {
        SoundStage.Output = new Mixer();
        // Samples that arrive by hand: 1.5 s pass first, longer than the whole clip, and the sound
        // must still start at its first sample once they are there.
        var samples = new TaskCompletionSource<short[]>();
        source.PlayOneShot(new AudioClip(new Lazy<Task<short[]>>(samples.Task), frames: 1000, channels: 1, rate: 1000));
        Engine.StepFor(1.5);
        samples.SetResult(ramp.Samples!);
        Assert.Equal(0.3f, Hear(0.5), 0.01f);
        Hear(0.6);
        Assert.False(source.IsPlaying);
    }

    /// <summary>Also when the mixer reuses the voice of a sound that was loud to its end.</summary>
    [Fact]
    public void ASoundThatGoesOnInItsMiddleDoesNotClick()
    {
        SoundStage.Output = new Mixer();
        source.PlayOneShot(ramp);
        // Lets the one-shot run past its end at full loudness, so that its voice is free to be
        // used again by the next sound.
        Hear(1.2);

        source.Play();
        source.Time = 0.5f;
        // One frame of sound with two channels. It must start near 0 although the clip is at 0.5
        // s, and reach the ramp's 0.3 by the end of the same frame.
        var piece = new float[Mixer.Rate / 60 * 2];
        Engine.Step();
        SoundStage.Output.Fill(piece);
        Assert.Equal(0, piece[0], 0.01f);
        Assert.Equal(0.3f, piece[^2], 0.02f);
    }

    [Fact]
    public void OneShotsOfOneSourceHaveTheirOwnPitch()
    {
        SoundStage.Output = new Mixer();
        source.PlayOneShot(ramp);
        Hear(0.2);
        // A silent one-shot at double pitch adds nothing to hear, so a wrong value here would mean
        // that it changed the pitch of the ramp, which must be at 0.5 s. Alone at pitch 2, the
        // ramp gets to 0.2 s in 0.1 s, about 0.12.
        source.PlayOneShot(silence, pitch: 2);
        Assert.Equal(0.3f, Hear(0.3), 0.01f);
        Assert.Equal(0.12f, Play(pitch: 2, seconds: 0.1), 0.01f);

        float Play(float pitch, double seconds)
        {
            source.Stop();
            Hear(0.1);
            source.PlayOneShot(ramp, pitch: pitch);
            return Hear(seconds);
        }
    }

    [Fact]
    public void WhileSomebodySpeaksAllElseIsQuieter()
    {
        SoundStage.Output = new Mixer();
        var pilot = new WorldObject("pilot").AddComponent<AudioSource>();
        // The speech itself is silent, so only its effect on the loop is measured: 0.3 falls to
        // 0.12. After 1.5 s the speech is over and the loop is at 0.5 s again, now at full
        // loudness.
        pilot.IsSpeech = true;
        pilot.PlayOneShot(silence);
        source.Loop = true;
        source.Play();
        Assert.Equal(0.12f, Hear(0.5), 0.01f);
        Assert.Equal(0.3f, Hear(1), 0.01f);
    }

    [Fact]
    public void WhatPlaysIsHeardAgainWhenADeviceComesBack()
    {
        SoundStage.Output = new Mixer();
        source.Play();
        Hear(0.1);
        SoundStage.Output = null;
        // The position runs on without a device: 0.1 + 0.2 + 0.2 = 0.5 s, heard as 0.3.
        Engine.StepFor(0.2);
        SoundStage.Output = new Mixer();
        Assert.Equal(0.3f, Hear(0.2), 0.02f);
    }

    /// <summary>
    /// Loudness falls evenly from MinDistance to MaxDistance: at 300 it is 1 - (300 - 100) / (500 -
    /// 100) = 0.5. A sound from the side keeps that in the nearer ear, and the farther ear gets
    /// 0.2.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 1)]
    [InlineData(0, 100, 1, 1)]
    [InlineData(0, 300, 0.5, 0.5)]
    [InlineData(0, 500, 0, 0)]
    [InlineData(300, 0, 0.2, 0.5)]
    [InlineData(-300, 0, 0.5, 0.2)]
    public void DistanceAndSideDecideLoudness(float x, float z, float left, float right)
    {
        new WorldObject("ears").AddComponent<AudioListener>();
        (source.MinDistance, source.MaxDistance) = (100, 500);
        source.Transform.Position = new Vector3(x, 0, z);

        var loudness = Hearing.Loudness(source);
        Assert.Equal(left, loudness.X, 0.001f);
        Assert.Equal(right, loudness.Y, 0.001f);

        source.Positioned = false;
        AudioListener.Volume = 0.5f;
        Assert.Equal(new Vector2(0.5f), Hearing.Loudness(source));
    }

    [Fact]
    public void SoundsOfThePackageArePlayedAtAPoint()
    {
        SoundStage.Output = new Mixer();
        using var shot = Assets.Load<AudioClip>("audio_gun_ship");
        Assert.Equal(2.13f, shot.Asset!.Length, 0.01f);
        // The length is known before the samples are, so the test waits up to five seconds for
        // them before it plays the clip.
        Assert.True(SpinWait.SpinUntil(() => shot.Asset.Samples != null, 5000));

        AudioSource.PlayAt(shot.Asset, Vector3.Zero);
        Assert.InRange(Enumerable.Range(0, 30).Max(_ => Math.Abs(Hear(1 / 60.0))), 0.05f, 1);
        // With the 30 frames above this makes 2.5 s, more than the clip's 2.13, so the object that
        // carried the sound must be gone.
        Hear(2);
        Assert.False(WorldObject.Find("gun_ship").Exists());
    }

    /// <summary>Runs frames and plays their sound; gives the last sample of the left speaker.</summary>
    static float Hear(double seconds)
    {
        var piece = new float[Mixer.Rate / 60 * 2];
        // Seconds are rounded to whole frames of 1/60 s. Step comes before Fill, so each piece is
        // filled after its frame has run.
        for (var left = (int)Math.Round(seconds * 60); left > 0; left--)
        {
            Engine.Step();
            SoundStage.Output!.Fill(piece);
        }

        return piece[^2];
    }
}
