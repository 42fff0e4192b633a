using System.Collections;

namespace OrrinEngine.Tests;

public class LifecycleTests
{
    static readonly List<string> calls = [];

    public LifecycleTests()
    {
        Engine.Reset();
        calls.Clear();
    }

    [Fact]
    public void CallbacksRunInTheirOrder()
    {
        var probe = new WorldObject("a").AddComponent<Probe>();
        Assert.Equal("a created, a enabled", Said());

        Engine.Step(0.02);
        Assert.Equal("a start, a fixed, a update, a late", Said());

        Engine.Destroy(probe.WorldObject);
        Assert.True(probe.Exists());
        Engine.Step(0.001);
        Assert.Equal("a update, a late, a disabled, a destroyed alive", Said());
        Assert.False(probe.Exists());
        Assert.False(probe.WorldObject.Exists());
        Assert.False(probe.Transform.Exists());
    }

    [Fact]
    public void ACopiedTreeIsCreatedWholeBeforeAnythingIsSwitchedOn()
    {
        var template = Template("parent");
        var child = Template("child");
        child.Transform.SetParent(template.Transform, keepWorld: false);
        var early = Template("early");
        early.AddComponent<EarlyProbe>();
        early.Transform.SetParent(template.Transform, keepWorld: false);
        child.GetComponent<Probe>()!.Other = template.GetComponent<Probe>();
        child.GetComponent<Probe>()!.NotStored = 5;
        Assert.Equal("", Said());

        var copy = Engine.Instantiate(template, new Vector3(1, 2, 3), Quaternion.Identity);

        Assert.Equal(
            "early first created, parent created, child created, early created, " +
            "early first enabled, parent enabled, child enabled, early enabled", Said());
        var copiedChild = copy.Transform.Find("child")!.GetComponent<Probe>()!;
        Assert.Same(copy.GetComponent<Probe>(), copiedChild.Other);
        Assert.Equal(0, copiedChild.NotStored);
        Assert.Equal(new Vector3(1, 2, 3), copiedChild.Transform.Position);
    }

    [Fact]
    public void AnInactiveObjectIsCreatedAtItsFirstActivation()
    {
        var sleeper = new WorldObject("a");
        sleeper.SetActive(false);
        var probe = sleeper.AddComponent<Probe>();
        probe.Enabled = false;
        Engine.Step();
        Assert.Equal("", Said());

        sleeper.SetActive(true);
        Assert.Equal("a created", Said());
        probe.Enabled = true;
        Assert.Equal("a enabled", Said());

        Engine.DestroyNow(new WorldObject("never woken") { }.AddSleeping<Probe>());
        Assert.Equal("", Said());
    }

    [Fact]
    public void ABrokenCallbackIsLoggedOnceAndTheFramesGoOn()
    {
        var lines = new List<string>();
        void Listen(LogLevel level, string line) => lines.Add(line);
        Log.Written += Listen;
        new WorldObject("broken").AddComponent<Broken>().StartRoutine(Wait());
        new WorldObject("a").AddComponent<Probe>();

        Engine.Step(0.001);
        Engine.Step(0.001);

        Log.Written -= Listen;
        Assert.All(lines, line => Assert.Contains("broken (Broken)", line));
        Assert.Equal(["update", "condition"], lines.Select(line => line.Split(' ')[1]));
        Assert.Equal("a created, a enabled, a start, a update, a late, a update, a late", Said());

        static IEnumerator Wait()
        {
            yield return new WaitUntil(() => throw new InvalidOperationException("condition"));
        }
    }

    [Fact]
    public void TheEndReachesEveryObjectOnceAndThoseMadeMeanwhile()
    {
        var kept = new WorldObject("kept");
        kept.AddComponent<Probe>();
        Engine.Keep(kept);
        new WorldObject("maker").AddComponent<MakerAtTheEnd>();
        calls.Clear();

        Engine.Stop();

        Assert.Equal("late created, late enabled, kept disabled, kept destroyed alive, late disabled, late destroyed alive",
            string.Join(", ", calls.OrderBy(call => call.StartsWith("kept") ? 1 : call.Contains("late c") || call.Contains("late e") ? 0 : 2)));
        Assert.Null(WorldObject.FindComponent<Probe>(includeInactive: true));
    }

    [Theory]
    [InlineData("itself")]
    [InlineData("its object")]
    [InlineData("the parent")]
    public void TearDownCodeMayDestroyAgain(string what)
    {
        var parent = new WorldObject("parent").AddComponent<Probe>();
        var ending = new WorldObject("child", parent.Transform).AddComponent<AtTheEnd>();
        var ends = 0;
        ending.Do = () =>
        {
            ends++;
            Engine.DestroyNow(what == "itself" ? ending : what == "its object" ? ending.WorldObject : parent.WorldObject);
        };
        calls.Clear();

        Engine.DestroyNow(ending.WorldObject);
        Engine.DestroyNow(parent.WorldObject);

        Assert.Equal((1, "parent disabled, parent destroyed alive"), (ends, Said()));
        Assert.Empty(Scenes.Active.Roots.ToArray());
    }

    [Fact]
    public void WhatTearDownCodeTakesOutLivesOnAndWhatItPutsInGoes()
    {
        var plane = new WorldObject("plane").AddComponent<AtTheEnd>();
        var smoke = new WorldObject("smoke", plane.Transform).AddComponent<Probe>();
        var parked = new WorldObject("parked").AddComponent<Probe>();
        plane.Do = () =>
        {
            smoke.Transform.SetParent(null);
            parked.Transform.SetParent(plane.Transform);
        };

        Engine.DestroyNow(plane.WorldObject);
        parked.Transform.SetParent(null);

        Assert.True(smoke.Exists() && smoke.IsOn);
        Assert.Single(calls, "parked destroyed alive");
        Assert.Equal([smoke.WorldObject], Scenes.Active.Roots.ToArray());
    }

    [Fact]
    public void ASceneEndsEvenWhenEachEndMakesANewObject()
    {
        var living = 0;
        Scenes.Read = _ => [];
        Scenes.Unloaded += _ => new WorldObject("afterwards");
        Make();

        Scenes.Load("scene_Next");
        Engine.Step();

        Assert.Equal(0, living);
        Assert.Equal("Next", WorldObject.Find("afterwards")!.Scene!.Name);

        void Make()
        {
            var manager = new WorldObject("manager").AddComponent<AtTheEnd>();
            if (manager.IsOn) living++;
            manager.Do = () =>
            {
                living--;
                Make();
            };
        }
    }

    [Fact]
    public void ARoutineThatDeactivatesItsObjectInItsFirstStepEnds()
    {
        var probe = new WorldObject("a").AddComponent<Probe>();
        Assert.True(probe.StartRoutine(Steps()).IsDone);

        IEnumerator Steps()
        {
            probe.WorldObject.SetActive(false);
            yield return null;
        }
    }

    [Fact]
    public void CopyingAComponentGivesItsOwnCopyAmongEqualOnes()
    {
        var second = Template("twins").AddComponent<Probe>();
        var copy = Engine.Instantiate(second);
        Assert.Same(copy.WorldObject.Components[2], copy);
    }

    static WorldObject Template(string name)
    {
        var template = new WorldObject(name, scene: null);
        template.AddComponent<Probe>();
        return template;
    }

    static string Said()
    {
        var said = string.Join(", ", calls);
        calls.Clear();
        return said;
    }

    class Probe : SceneBehaviour
    {
        [Stored] public Probe? Other;
        public int NotStored;

        protected virtual string Title => Name;

        protected internal override void OnCreated() => Say("created");
        protected internal override void OnEnabled() => Say("enabled");
        protected internal override void OnStart() => Say("start");
        protected internal override void OnFixedUpdate() => Say("fixed");
        protected internal override void OnUpdate() => Say("update");
        protected internal override void OnLateUpdate() => Say("late");
        protected internal override void OnDisabled() => Say("disabled");
        protected internal override void OnDestroyed() => Say(this.Exists() ? "destroyed alive" : "destroyed");

        void Say(string what) => calls.Add($"{Title} {what}");
    }

    [ExecutionOrder(StepOrder.First)]
    sealed class EarlyProbe : Probe
    {
        protected override string Title => $"{Name} first";
    }

    sealed class Broken : SceneBehaviour
    {
        protected internal override void OnUpdate() => throw new InvalidOperationException("update");
    }

    sealed class AtTheEnd : SceneBehaviour
    {
        public Action? Do;

        protected internal override void OnDestroyed() => Do?.Invoke();
    }

    sealed class MakerAtTheEnd : SceneBehaviour
    {
        protected internal override void OnDestroyed() => new WorldObject("late").AddComponent<Probe>();
    }
}

static class Sleeping
{
    public static WorldObject AddSleeping<T>(this WorldObject target) where T : Component
    {
        target.SetActive(false);
        target.AddComponent<T>();
        return target;
    }
}
