namespace OrrinEngine.Tests;

public class ParticleTests
{
    public ParticleTests() => Engine.Reset();

    [Fact]
    public void StoppingLetsTheLivingOnesGoOn()
    {
        var smoke = Add(system => (system.Rate, system.StartLifetime) = (30, 1));
        Engine.StepFor(2);
        Assert.InRange(smoke.Particles.Length, 29, 31);
        Assert.True(smoke.IsPlaying);

        smoke.Stop();
        Engine.StepFor(0.5);
        Assert.False(smoke.IsPlaying);
        Assert.InRange(smoke.Particles.Length, 14, 16);
        Assert.All(smoke.Particles.ToArray(), particle => Assert.InRange(particle.LifeLeft, 0, 0.51f));

        smoke.Clear();
        Assert.Equal(0, smoke.Particles.Length);
    }

    [Fact]
    public void ARunWaitsBurstsOnceAndEndsWithItsLastParticle()
    {
        var blast = Add(system =>
        {
            system.Loop = false;
            system.StartDelay = 0.5f;
            system.Duration = 1;
            system.StartLifetime = 0.8f;
            (system.Rate, system.Burst) = (0, 7);
        });
        Engine.StepFor(0.4);
        Assert.Equal(0, blast.Particles.Length);
        Engine.StepFor(0.4);
        Assert.Equal(7, blast.Particles.Length);
        Assert.True(blast.IsPlaying);
        Engine.StepFor(1);
        Assert.Equal(0, blast.Particles.Length);
        Assert.False(blast.IsPlaying);
    }

    [Fact]
    public void AHugeJumpFillsATrailAndDoesNotHang()
    {
        var smoke = Add(system =>
        {
            system.InWorld = true;
            system.Rate = 0;
            system.RatePerMetre = 1;
        });
        Engine.Step();
        smoke.Transform.Position = new Vector3(0, 0, 1e9f);
        Engine.Step();

        Assert.Equal(smoke.MaxCount, smoke.Particles.Length);
    }

    [Theory]
    [InlineData(1 / 60.0)]
    [InlineData(1 / 12.0)]
    public void ATrailIsEvenlySpacedWhateverTheFrameRate(double frame)
    {
        var smoke = Add(system =>
        {
            system.InWorld = true;
            system.Rate = 0;
            system.RatePerMetre = 0.5f;
            system.StartSpeed = 0;
            system.StartLifetime = 100;
        });
        smoke.Transform.Position = new Vector3(0, 0, -5000); // being put in place leaves no trail
        Engine.Step(frame);
        for (var time = 0.0; time < 1; time += frame)
        {
            smoke.Transform.Position += new Vector3(0, 0, (float)(240 * frame));
            Engine.Step(frame);
        }

        var places = smoke.Particles.ToArray().Select(particle => particle.Position.Z).Order().ToArray();
        Assert.InRange(places.Length, 119, 131);
        for (var i = 1; i < places.Length; i++) Assert.Equal(2, places[i] - places[i - 1], 0.01f);
    }

    [Fact]
    public void AllOrderedAtOnceStaysBelowTheMaximumAndChildrenFollow()
    {
        var parent = Add(system => (system.MaxCount, system.PlaysAtStart) = (20, false));
        var child = new WorldObject("child", parent.Transform).AddComponent<ParticleSystem>();
        parent.Emit(50);
        Assert.Equal(20, parent.Particles.Length);

        parent.Simulate(0.5f, restart: true);
        Assert.InRange(parent.Particles.Length, 4, 6);
        Assert.Equal(parent.Particles.Length, child.Particles.Length);
        parent.Stop();
        Assert.False(child.IsPlaying);
    }

    [Fact]
    public void EffectsOfASteadyFrameAllocateNothing()
    {
        var carrier = new WorldObject("carrier");
        foreach (var effect in (string[])["DamageSmoke", "MissileSmoke", "Flare", "MuzzleFlash", "PlaneExplosion", "TurnVapour"])
            Engine.Instantiate(Assets.Load<WorldObject>("effect_" + effect).Asset!, carrier.Transform);

        var renderers = carrier.GetComponentsInChildren<SoftRenderer>();
        Run(400); // until all lists are long enough
        Assert.Equal(0, Garbage.Of(() => Run(60)));

        void Run(int frames)
        {
            var view = Matrix4x4.CreateTranslation(0, 0, -2000);
            for (var i = 0; i < frames; i++)
            {
                carrier.Transform.Position += new Vector3(0, 0, 2);
                Engine.Step();
                var context = new DrawContext(view, Vector3.Zero, new Vector2(1280, 720), 0.001f) { Material = SoftSprites.Material };
                SoftSprites.Batch.Begin(context);
                foreach (var renderer in renderers) renderer.Draw(context, 0);
            }
        }
    }

    static ParticleSystem Add(Action<ParticleSystem> set)
    {
        var sleeper = new WorldObject("particles");
        sleeper.SetActive(false);
        var system = sleeper.AddComponent<ParticleSystem>();
        set(system);
        sleeper.SetActive(true);
        return system;
    }
}
