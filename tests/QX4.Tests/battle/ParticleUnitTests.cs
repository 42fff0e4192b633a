/*
 * Checks how long a particle effect lasts and when its callback comes. Add builds a named effect
 * of two systems that differ only in the lifetime of their particles, and the static methods of
 * ParticleUnit then find it by that name.
 */
using Zarn;

namespace QX4.Tests.Battle;

public class ParticleUnitTests
{
    public ParticleUnitTests() => Engine.Reset();

    /// <summary>
    /// A mere burst ends with its longest particle, 0.5 delay + 2 = 2.5. With a rate, emission goes
    /// on for the whole duration, 0.5 + 3 = 3.5. A loop has no end and gives -1.
    /// </summary>
    [Theory]
    [InlineData(false, 0, 2.5f)]
    [InlineData(false, 10, 3.5f)]
    [InlineData(true, 0, -1)]
    public void AnEffectLastsAsLongAsItsLongestSystem(bool loops, float rate, float seconds)
    {
        Add("Sparks", loops, rate);
        Assert.Equal(seconds, ParticleUnit.ParticleDuration("Sparks", 0));
    }

    [Fact]
    public void ItWaitsToBePlayedAndCallsBackOnceAfterARestart()
    {
        var (unit, calls) = (Add("Sparks"), 0);
        Engine.StepFor(1);
        Assert.False(unit.IsPlaying);

        Assert.True(ParticleUnit.Play("Sparks", () => calls++));
        Engine.StepFor(2);
        // The restart comes before the end at 2.5 s and moves it to 4.5 s. Passing null does not
        // remove the first callback: it is still called, once, after the second run.
        ParticleUnit.Play("Sparks", null);
        Engine.StepFor(2);
        Assert.Equal(0, calls);
        Engine.StepFor(4);
        Assert.Equal(1, calls);

        unit.WorldObject.SetActive(false);
        // An effect that is switched off counts as absent, so it can be neither found nor played.
        Assert.False(ParticleUnit.Exist("Sparks", 0) || ParticleUnit.Play("Sparks", null));
    }

    static ParticleUnit Add(string name, bool loops = false, float rate = 0)
    {
        var root = new WorldObject(name);
        foreach (var lifetime in new[] { 1, 2 })
        {
            var system = new WorldObject("System", root.Transform).AddComponent<ParticleSystem>();
            system.Loop = loops;
            system.Rate = rate;
            system.Burst = 3;
            system.Duration = 3;
            system.StartDelay = 0.5f;
            system.StartLifetime = lifetime;
        }

        var unit = root.AddComponent<ParticleUnit>();
        unit.unitName = name;
        return unit;
    }
}
