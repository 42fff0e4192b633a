/*
 * Covers the three singleton bases: MonoSingletonAC creates its own object on demand,
 * MonoSingleton has to be placed in the world, and Singleton is a plain class reached from any
 * thread. The nested classes write each hook call into the static calls list, which the
 * constructor clears along with resetting the engine. The tests compare that list to show which
 * hooks ran, and in what order.
 */
using Zarn;

namespace QX4.Tests;

public class SingletonTests
{
    static readonly List<string> calls = [];

    public SingletonTests()
    {
        Engine.Reset();
        calls.Clear();
    }

    [Fact]
    public void AnAutoCreatedManagerComesIntoBeingOnceAndIsReleasedOnce()
    {
        // Asking Exist must not create the manager; only Inst does.
        Assert.False(Auto.Exist);
        var manager = Auto.Inst;

        Assert.Equal(["Construct", "OnInstConstruct"], calls);
        Assert.Equal($"A Temp Instance of {typeof(Auto).FullName}", manager.Name);
        Assert.Same(manager, Auto.Inst);

        Auto.Destroy();
        // The step lets the destruction finish before the hooks are compared.
        Engine.Step();
        Assert.Equal(["Construct", "OnInstConstruct", "Release"], calls);
        Assert.False(Auto.Exist);
        // After its destruction, the next read of Inst builds a fresh manager.
        Assert.NotSame(manager, Auto.Inst);
    }

    [Fact]
    public void APlacedManagerIsFoundAndNeverMade()
    {
        using var log = new LogCapture();
        // With none placed, Inst gives nothing usable and logs it, instead of making one.
        Assert.False(Placed.Inst.Exists());
        Assert.Contains($"No instance of {typeof(Placed).FullName}", log.Lines[^1]);

        var manager = new WorldObject("boot").AddComponent<Placed>();
        Assert.Same(manager, Placed.Inst);
        // Inst triggers Construct only. OnInstConstruct waits for the first InstAC, and the second
        // InstAC does not repeat it.
        Assert.Equal(["Construct"], calls);
        Assert.Same(manager, Placed.InstAC);
        Assert.Same(manager, Placed.InstAC);
        Assert.Equal(["Construct", "OnInstConstruct"], calls);
    }

    [Fact]
    public void ASecondOneOfAKeptManagerIsDropped()
    {
        var kept = new WorldObject("boot").AddComponent<Placed>();
        Engine.Keep(kept.WorldObject);
        var second = new WorldObject("boot again").AddComponent<Placed>();
        Engine.Step();

        Assert.False(second.Exists());
        Assert.Same(kept, Placed.Inst);
        // The dropped one ran neither Construct nor Release, so it cannot disturb what the kept
        // one set up.
        Assert.Equal(["Construct"], calls);
        // One step ran: the kept manager was updated once and the second not at all, although both
        // existed when the step began.
        Assert.Equal((1, 0), (kept.Steps, second.Steps));
    }

    [Fact]
    public void ADroppedOneThatOutlastsTheManagerReleasesNothing()
    {
        var first = new WorldObject("boot").AddComponent<Placed>();
        new WorldObject("boot again").AddComponent<Placed>();
        // Destroys the real manager while the surplus one still awaits its removal. That removal,
        // in the step below, must not add a second Release.
        Engine.DestroyNow(first);
        Engine.Step();
        Assert.Equal(["Construct", "Release"], calls);
    }

    [Fact]
    public void APlainManagerIsMadeOnceByManyThreads()
    {
        var found = new Plain[32];
        // Many threads ask at once; they must share one object and the constructor must have run
        // once.
        Parallel.For(0, found.Length, i => found[i] = Plain.Inst);
        Assert.Single(found.Distinct());
        Assert.Equal(1, Plain.Made);
    }

    sealed class Auto : MonoSingletonAC<Auto>
    {
        protected override void OnInstConstruct() => calls.Add(nameof(OnInstConstruct));
        protected override void Construct() => calls.Add(nameof(Construct));
        protected override void Release() => calls.Add(nameof(Release));
    }

    sealed class Placed : MonoSingleton<Placed>
    {
        public int Steps;

        protected override void OnInstConstruct() => calls.Add(nameof(OnInstConstruct));
        protected override void Construct() => calls.Add(nameof(Construct));
        protected override void Release() => calls.Add(nameof(Release));
        protected override void OnUpdate() => Steps++;
    }

    sealed class Plain : Singleton<Plain>
    {
        public static int Made;

        /// <summary>
        /// Counted atomically, so that constructions racing on several threads would still all be
        /// counted.
        /// </summary>
        public Plain() => Interlocked.Increment(ref Made);
    }
}
