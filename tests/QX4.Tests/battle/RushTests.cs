/*
 * Runs a whole test flight to read the volume of its sound layers, and sets off explosions over
 * land and sea to see which particles and shadow appear. Both tests look at the finished scene
 * after some time has passed, finding sounds and particle systems by their object names.
 */
using Zarn;

namespace QX4.Tests.Battle;

/// <summary>What the pilot sees and hears of speed, of the ground's nearness and of hitting it.</summary>
public class RushTests : UnitFixture
{
    [Fact]
    public void WindAfterburnerAndBuffetFollowTheFlightAndHoldInAPause()
    {
        // Volume and audio configuration have to be in place before the flight is created.
        ProfileProxyCache.LocalSettings_SoundVolume = 1;
        UnitsAudioHelper.LoadAudioConfigData();
        var flight = new TestFlight();
        Engine.StepFor(2);
        var cruising = Heard("PlaneWind");
        Assert.Equal((true, 0, 0, 0), (cruising > 0.2f, Heard("PlaneAfterburner"), Heard("PlaneBuffet"), Heard("PlaneWheels")));

        flight.Stick.Value = new Vector2(0, 1);
        // Pressed again in every frame, as a held key would be.
        for (var frame = 0; frame < 180; frame++)
        {
            flight.Fly.PressSpeedUp();
            Engine.Step();
        }

        Assert.True(Heard("PlaneWind") > 1.5f * cruising && Heard("PlaneAfterburner") > 0.5f && Heard("PlaneBuffet") > 0.3f);

        // Time nearly stands still but is not zero, and this must already silence all three
        // layers.
        Time.Scale = 0.00001f;
        Engine.StepFor(0.1);
        Assert.Equal(0, Heard("PlaneWind") + Heard("PlaneAfterburner") + Heard("PlaneBuffet"));

        // A source that is not playing counts as 0 whatever its volume, so the checks for silence
        // hold for stopped sources too.
        float Heard(string layer) => flight.Plane.Find("Sounds/" + layer)!.GetComponent<AudioSource>() is var source && source!.IsPlaying ? source.Volume : 0;
    }

    [Theory]
    [InlineData(-4050, 12, -1010, "Land")] // the runway
    [InlineData(-9000, 2, -9000, "Sea")]
    [InlineData(-9000, 400, -9000, null)]
    public void APlaneThrowsUpWhatItHitsAndCastsItsShadowOnlyThere(float x, float y, float z, string? site)
    {
        new WorldObject("Landscape").AddComponent<Landscape>();
        new WorldObject("Explosions").AddComponent<ExplosionManager>();
        var shadow = new WorldObject("Plane").AddComponent<GroundShadow>();
        (shadow.FollowsLandscape, shadow.Transform.Position) = (true, new Vector3(x, y, z));
        ExplosionManager.PlayerPlaneExplosion(new Vector3(-9000, 0, -9000), 1); // an earlier one leaves nothing on the effect
        // Lets the first explosion, over the sea, run out, so that its spray cannot be mistaken
        // for that of the second.
        Engine.StepFor(8.1);

        ExplosionManager.PlayerPlaneExplosion(new Vector3(x, y, z), 1);
        Engine.StepFor(1);
        var thrown = WorldObject.FindComponents<ParticleSystem>();
        // Fire is there in every case. SingleOrDefault gives null when nothing else was thrown up
        // and fails if land and sea both appear.
        Assert.Equal(site, thrown.Select(system => system.Name).Except(["Fire"]).SingleOrDefault());
        Assert.All(thrown, system => Assert.True(system.Particles.Length > 0 && system.Transform.Forward.Y > 0.99f));
        Assert.Equal(site != null, shadow.Darkness > 0.5f);
    }
}
