using System.Runtime.CompilerServices;

namespace OrrinEngine.Tests;

public class ContactTests
{
    static readonly List<string> log = [];

    public ContactTests()
    {
        Engine.Reset();
        log.Clear();
    }

    [Fact]
    public void BothSidesAndTheirBodiesHearOfATriggerOnceEach()
    {
        var plane = Listen("plane", Vector3.Zero);
        plane.WorldObject.AddComponent<Rigidbody>();
        var wing = Listen("wing", new Vector3(3, 0, 0), plane.Transform);
        wing.WorldObject.AddComponent<BoxCollider>();
        plane.WorldObject.AddComponent<SphereCollider>().Radius = 2.6f; // touches the wing of its own body
        var ring = Listen("ring", new Vector3(3, 50, 0));
        ring.WorldObject.AddComponent<BoxCollider>().IsTrigger = true;
        ring.Enabled = false;

        Step();
        Assert.Empty(log);
        ring.Transform.Position = new Vector3(3.4f, 0, 0);
        Step();
        Assert.Equal(["plane enter ring", "ring enter wing", "wing enter ring"], Taken());
        Step();
        Assert.Equal(["plane stay ring", "ring stay wing", "wing stay ring"], Taken());
        plane.Transform.Position = new Vector3(0, 9, 0);
        Step();
        Assert.Equal(["plane exit ring", "ring exit wing", "wing exit ring"], Taken());
    }

    [Fact]
    public void ACollidersBodyIsTheNearestAboveIt()
    {
        var carrier = new WorldObject("carrier");
        var part = new WorldObject("part", carrier.Transform).AddComponent<BoxCollider>();
        var body = carrier.AddComponent<Rigidbody>();
        Step();
        Assert.Same(body, part.Rigidbody);

        var wreck = new WorldObject("wreck").AddComponent<Rigidbody>();
        part.Transform.SetParent(wreck.Transform);
        Step();
        Assert.Same(wreck, part.Rigidbody);
        Engine.DestroyNow(wreck);
        Step();
        Assert.Null(part.Rigidbody);
    }

    [Fact]
    public void APlaneTouchesTheGroundWhereItIsHigh()
    {
        var ground = Listen("ground", new Vector3(-50, 0, -50)).WorldObject.AddComponent<HeightField>();
        ground.SetHeights([0, 0, 0, 0, 20, 0, 0, 0, 0], columns: 3, cellSize: 50);
        var plane = Plane(new Vector3(0, 21, 0));
        Step();
        Assert.Empty(log);
        plane.Transform.Position = new Vector3(0, 20.3f, 0);
        Step();
        Assert.Equal(["ground contact plane", "plane contact ground"], Taken());
        plane.Transform.Position = new Vector3(25, 11, 0);
        Step();
        Assert.Empty(log);
    }

    [Fact]
    public void SolidCollidersReportTheirFirstTouchOnly()
    {
        var plane = Plane(Vector3.Zero);
        Listen("hill", Vector3.Zero).WorldObject.AddComponent<BoxCollider>();
        Step();
        Assert.Equal(["hill contact plane", "plane contact hill"], Taken());
        Step();
        plane.Transform.Position = new Vector3(9, 0, 0);
        Step();
        Assert.Empty(log);
        plane.Transform.Position = Vector3.Zero;
        Step();
        Assert.Equal(2, log.Count);
    }

    [Theory]
    [InlineData("off")]
    [InlineData("inactive")]
    [InlineData("destroyed")]
    public void SwitchingOffEndsAContactWithoutAnExit(string way)
    {
        Plane(Vector3.Zero);
        var ring = Listen("ring", Vector3.Zero);
        var collider = ring.WorldObject.AddComponent<BoxCollider>();
        collider.IsTrigger = true;
        Step();
        log.Clear();

        if (way == "off") collider.Enabled = false;
        else if (way == "inactive") ring.WorldObject.SetActive(false);
        else Engine.DestroyNow(ring.WorldObject);
        Step();
        Assert.Empty(log);
        if (way == "destroyed") return;

        collider.Enabled = true;
        ring.WorldObject.SetActive(true);
        Step();
        Assert.Equal(["plane enter ring", "ring enter plane"], Taken());
    }

    [Fact]
    public void TheOtherSideHearsOfAHitEvenWhenTheFirstRemovesItself()
    {
        var bullet = Listen("bullet", Vector3.Zero);
        bullet.WorldObject.AddComponent<Rigidbody>();
        bullet.WorldObject.AddComponent<BoxCollider>().IsTrigger = true;
        bullet.OnHit = () => bullet.WorldObject.SetActive(false);
        Listen("one", Vector3.Zero).WorldObject.AddComponent<BoxCollider>();
        Listen("two", Vector3.Zero).WorldObject.AddComponent<BoxCollider>();
        Step();
        Assert.Equal(["bullet enter one", "one enter bullet"], Taken());
    }

    [Fact]
    public void FastThingsHitWhatLiesOnTheirWayButNotOnTheWayFromThePool()
    {
        var bullet = Listen("bullet", new Vector3(0, 0, -1000));
        bullet.WorldObject.AddComponent<Rigidbody>();
        var collider = bullet.WorldObject.AddComponent<BoxCollider>();
        (collider.IsTrigger, collider.Swept) = (true, true);
        var wall = Listen("wall", Vector3.Zero).WorldObject.AddComponent<MeshCollider>();
        wall.Mesh = new Mesh { Positions = [new(-5, -5, 0), new(0, 5, 0), new(5, -5, 0)], Triangles = [0, 1, 2] };

        bullet.WorldObject.SetActive(false);
        bullet.Transform.Position = new Vector3(0, 0, 20);
        bullet.WorldObject.SetActive(true);
        Step();
        Assert.Empty(log);
        bullet.Transform.Position = new Vector3(0, 0, -20);
        Step();
        Assert.Equal(["bullet enter wall", "wall enter bullet"], Taken());
        bullet.Transform.Position = new Vector3(0, 0, -60);
        Step();
        Assert.Equal(["bullet exit wall", "wall exit bullet"], Taken());
    }

    [Theory]
    [InlineData(0, 0, true)] // its tail is still there when the missile passes
    [InlineData(0, 11, false)] // its nose gets there only afterwards
    [InlineData(-500, 0, false)] // it has just been placed there
    public void AFastThingMeetsAnotherWhereThatWasAtTheTime(float planeStart, float crossing, bool hits)
    {
        var plane = Listen("plane", new Vector3(planeStart, 0, 0));
        var missile = Listen("missile", new Vector3(crossing, 0, -10));
        foreach (var body in new[] { plane, missile })
        {
            body.WorldObject.AddComponent<Rigidbody>();
            body.WorldObject.AddComponent<BoxCollider>().IsTrigger = true;
        }

        plane.GetComponent<BoxCollider>()!.Size = new Vector3(10, 1, 1);
        missile.GetComponent<BoxCollider>()!.Swept = true;
        Step();

        plane.Transform.Position = new Vector3(8, 0, 0);
        missile.Transform.Position = new Vector3(crossing, 0, 10);
        Step();
        Assert.Equal(hits, log.Count > 0);
    }

    [Fact]
    public void ABodyGlidesBetweenPhysicsSteps()
    {
        var body = new WorldObject("missile").AddComponent<Rigidbody>();
        var mover = body.WorldObject.AddComponent<Mover>();
        mover.Body = body;
        var last = 0f;
        var shortest = float.MaxValue;
        var longest = 0f;
        for (var i = 0; i < 60; i++)
        {
            Engine.Step();
            var step = body.Transform.Position.Z - last;
            last += step;
            if (i < 5) continue;
            (shortest, longest) = (MathF.Min(shortest, step), MathF.Max(longest, step));
        }

        // 500 m/s in frames of 1/60 s, though it moves 50 times a second.
        Assert.Equal(500 / 60f, shortest, 0.01f);
        Assert.Equal(500 / 60f, longest, 0.01f);

        Engine.DestroyNow(mover);
        body.Transform.Position = Vector3.Zero;
        Engine.Step();
        Assert.Equal(Vector3.Zero, body.Transform.Position);
    }

    /// <summary>Otherwise the hill that was hit last keeps its whole landscape in memory until something else is hit.</summary>
    [Fact]
    public void WhatWasHitLastIsForgotten()
    {
        var hit = HitAndDestroy();
        for (var i = 0; i < 3; i++) Step();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.DoesNotContain(hit, target => target.IsAlive);

        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference[] HitAndDestroy()
        {
            WorldObject[] targets = [Plane(Vector3.Zero).WorldObject, Plane(Vector3.UnitX / 2).WorldObject];
            Step();
            Assert.NotEmpty(log);
            Assert.True(Physics.Raycast(new Vector3(0, 0, -10), Vector3.UnitZ));
            foreach (var target in targets) Engine.DestroyNow(target);
            return Array.ConvertAll(targets, target => new WeakReference(target));
        }
    }

    [Fact]
    public void ASteadyFrameWithContactsAllocatesNothing()
    {
        var bodies = new List<Transform>();
        for (var i = 0; i < 100; i++)
        {
            var target = new WorldObject();
            target.AddComponent<Rigidbody>();
            target.AddComponent<SphereCollider>().IsTrigger = i % 2 == 0;
            target.AddComponent<Counter>();
            bodies.Add(target.Transform);
        }

        for (var i = 0; i < 300; i++) Frame(i);
        Assert.Equal(0, Garbage.Of(() =>
        {
            for (var i = 0; i < 300; i++) Frame(i);
        }));
        Assert.True(Counter.Total > 1000);

        void Frame(int frame)
        {
            for (var i = 0; i < bodies.Count; i++)
                bodies[i].Position = new Vector3(MathF.Sin(frame * 0.05f + i) * 5, MathF.Cos(frame * 0.07f + i * 2) * 5, 0);
            Engine.Step();
            Physics.Raycast(new Vector3(0, 0, -10), Vector3.UnitZ, out _);
        }
    }

    static void Step() => Engine.Step(0.0201);

    static IEnumerable<string> Taken()
    {
        var taken = log.Order(StringComparer.Ordinal).ToArray();
        log.Clear();
        return taken;
    }

    static Listener Plane(Vector3 position)
    {
        var plane = Listen("plane", position);
        plane.WorldObject.AddComponent<Rigidbody>();
        plane.WorldObject.AddComponent<BoxCollider>();
        return plane;
    }

    static Listener Listen(string name, Vector3 position, Transform? parent = null)
    {
        var target = new WorldObject(name, parent);
        target.Transform.LocalPosition = position;
        return target.AddComponent<Listener>();
    }

    sealed class Listener : SceneBehaviour
    {
        public Action? OnHit;

        protected internal override void OnTriggerEnter(Collider other)
        {
            log.Add($"{Name} enter {other.Name}");
            OnHit?.Invoke();
        }

        protected internal override void OnTriggerStay(Collider other) => log.Add($"{Name} stay {other.Name}");

        protected internal override void OnTriggerExit(Collider other) => log.Add($"{Name} exit {other.Name}");

        protected internal override void OnContact(Collider other) => log.Add($"{Name} contact {other.Name}");
    }

    sealed class Mover : SceneBehaviour
    {
        public Rigidbody Body = null!;

        protected internal override void OnFixedUpdate() => Body.Move(Body.Position + new Vector3(0, 0, 10), Body.Rotation);
    }

    sealed class Counter : SceneBehaviour
    {
        public static int Total;

        protected internal override void OnTriggerEnter(Collider other) => Total++;

        protected internal override void OnTriggerExit(Collider other) => Total++;
    }
}
