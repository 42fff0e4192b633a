/*
 * Mixes the cockpit's looping sounds from the state of the plane. OnCreated finds the plane's
 * components in the parents and creates one silent looping source for each layer. OnUpdate then
 * derives loudness and pitch from speed, pull, power and ground contact, and plays single clips
 * for touchdown and ignition. The engine's source belongs to the FlyController's object and is
 * only paused and resumed here.
 */
namespace Zarn;

/// <summary>Sounds in the cockpit besides the engine: wind, the afterburner, vibrations in hard turns, and wheels on the runway.</summary>
public class FlightSounds : SceneBehaviour
{
    const float SecondsToLight = 0.25f;
    const float SecondsToGoOut = 0.5f;

    // Metres a second at which each is as loud as it gets.
    const float FullWind = 400;
    const float FullRoll = 70;

    PlaneMotion motion;
    FlyController fly;
    AudioSource engine;
    Layer wind;
    Layer afterburner;
    Layer buffet;
    Layer wheels;
    /// <summary>
    /// How far the afterburner is lit, from 0 to 1.
    /// </summary>
    float burning;
    /// <summary>
    /// Starts as true so that a plane that begins on the runway makes no touchdown sound.
    /// </summary>
    bool wasOnGround = true;
    /// <summary>
    /// True only if the pause was made here, so an engine that was already silent isn't started
    /// afterwards.
    /// </summary>
    bool holdsEngine;

    protected override void OnCreated()
    {
        motion = WorldObject.GetComponentInParent<PlaneMotion>(includeInactive: true)!;
        fly = WorldObject.GetComponentInParent<FlyController>(includeInactive: true)!;
        engine = fly.GetComponent<AudioSource>()!;
        wind = AddLayer("PlaneWind");
        afterburner = AddLayer("PlaneAfterburner");
        buffet = AddLayer("PlaneBuffet");
        wheels = AddLayer("PlaneWheels");
    }

    protected override void OnUpdate()
    {
        HoldEngine();
        // The layers go on running during a pause, at volume 0.
        var volume = TimeEx.IsPaused ? 0 : ProfileAdapter.SoundVolume;
        var isOnGround = fly.TolCtrl.Exists() && fly.TolCtrl.InControlling;
        if (isOnGround && !wasOnGround && motion.Speed > 1) UnitsAudioHelper.PlayUIClip("PlaneTouchdown");
        wasOnGround = isOnGround;

        var burns = fly.powerState == PowerState.SpeedUp && !isOnGround;
        // Ignition needs a flame that is fully out. Relit after 0.25 seconds, burning is still 0.5
        // and only the loop swells again.
        if (burns && burning == 0) UnitsAudioHelper.PlayUIClip("PlaneIgnition");
        burning = Mathx.MoveTowards(burning, burns ? 1 : 0, Time.Delta / (burns ? SecondsToLight : SecondsToGoOut));

        var rush = MathF.Min(motion.Speed / FullWind, 1);
        var roll = isOnGround ? MathF.Min(motion.Speed / FullRoll, 1) : 0;
        // The power of 1.5 keeps slow flight quiet: at 100 m/s rush is 0.25, which gives a volume
        // share of 0.125 and a pitch of 0.875.
        wind.Set(volume * rush * MathF.Sqrt(rush), pitch: 0.7f + 0.7f * rush);
        afterburner.Set(volume * burning, pitch: 0.8f + 0.3f * rush);
        buffet.Set(volume * motion.Pull, pitch: 1);
        wheels.Set(volume * roll, pitch: 0.7f + 0.6f * roll);
    }

    /// <summary>Pauses the engine's sound while the game is paused.</summary>
    void HoldEngine()
    {
        if (TimeEx.IsPaused && engine.IsPlaying)
        {
            engine.Pause();
            holdsEngine = true;
        }
        else if (!TimeEx.IsPaused && holdsEngine)
        {
            engine.Play();
            holdsEngine = false;
        }
    }

    Layer AddLayer(string clipId)
    {
        var source = new WorldObject(clipId, Transform).AddComponent<AudioSource>();
        source.Clip = UnitsAudioHelper.GetAudioClip(clipId);
        source.Loop = true;
        source.Positioned = false;
        source.Volume = 0;
        return new Layer(source, UnitsAudioHelper.GetAudioVolume(clipId));
    }

    /// <summary>A loop that runs all the time and is heard when it is wanted.</summary>
    readonly record struct Layer(AudioSource Source, float FullVolume)
    {
        public void Set(float share, float pitch)
        {
            (Source.Volume, Source.Pitch) = (FullVolume * share, pitch);
            // Covers the first start as well as a source that has stopped. A layer without a clip
            // stays silent.
            if (!Source.IsPlaying && Source.Clip.Exists()) Source.Play();
        }
    }
}
