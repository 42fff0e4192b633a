/*
 * Exercises both object pools: GenericPoolManager, with one pool per component type, and
 * PoolManager, with one pool per name. A pool needs Init before CreatePooled hands anything out,
 * DestroyPooled puts an object back, and changing the scene ends the pool. The constructor resets
 * the engine and makes a Bullet template that is kept across scenes, so that it can start a pool
 * again afterwards.
 */
namespace QX4.Tests;

public class PoolTests
{
    readonly Bullet template;

    public PoolTests()
    {
        Engine.Reset();
        template = new WorldObject("Bullet").AddComponent<Bullet>();
        Engine.Keep(template.WorldObject);
    }

    [Fact]
    public void TwoBattlesLeaveTheSameNumberOfObjects()
    {
        // Kept like the template, since both battles copy it and each begins by changing the
        // scene.
        var explosion = new WorldObject("Explosion");
        Engine.Keep(explosion);
        var counts = new List<int>();
        for (var battle = 0; battle < 2; battle++)
        {
            EnterEmptyScene();
            // Init is repeated for each battle because the previous pool ended with its scene.
            GenericPoolManager<Bullet>.Inst.Init(template, preInitCount: 8);
            PoolManager.Inst.Init("explosion", explosion, preInitCount: 2);
            for (var shot = 0; shot < 2000; shot++)
            {
                var bullet = GenericPoolManager<Bullet>.CreatePooled(new Vector3(shot, 0, 0), Vector3.Zero)!;
                var blast = PoolManager.CreatePooled("explosion", bullet.Transform.Position, Vector3.Zero)!;
                // Runs a frame on every fiftieth shot, 40 times a battle, while the bullet and the
                // blast are still in use.
                if (shot % 50 == 0) Engine.Step();
                GenericPoolManager<Bullet>.DestroyPooled(bullet);
                PoolManager.DestroyPooled("explosion", blast);
            }

            Engine.Step();
            // Inactive objects are included, so those waiting in the pools count too.
            counts.Add(WorldObject.FindComponents<Transform>(includeInactive: true).Count);
            // Only one bullet is out at a time, so the eight made in advance suffice and the pool
            // must not have grown.
            Assert.Equal((0, 8), (GenericPoolManager<Bullet>.Inst.ActiveCount, GenericPoolManager<Bullet>.Inst.AvailableCount));
        }

        // Anything left behind by the first battle would make the second count larger.
        Assert.Equal(counts[0], counts[1]);
    }

    [Fact]
    public void TheObjectThatWaitedLongestComesFirst()
    {
        GenericPoolManager<Bullet>.Inst.Init(template);
        var first = GenericPoolManager<Bullet>.CreatePooled(Vector3.Zero, Quaternion.Identity)!;
        var second = GenericPoolManager<Bullet>.CreatePooled(Vector3.Zero, Quaternion.Identity)!;
        // Given back in reverse order, so second has waited longer and must be the next one handed
        // out.
        GenericPoolManager<Bullet>.DestroyPooled(second);
        GenericPoolManager<Bullet>.DestroyPooled(first);
        Assert.False(second.WorldObject.ActiveInScene);

        var place = new Vector3(1, 2, 3);
        Assert.Same(second, GenericPoolManager<Bullet>.CreatePooled(place, new Vector3(0, 90, 0)));
        Assert.True(second.WorldObject.ActiveInScene);
        Assert.Equal(place, second.Transform.Position);
        // A turn of 90 degrees about Y points forward along +X, hence an X of about 1 with room
        // for rounding.
        Assert.Equal(1, second.Transform.Forward.X, 1e-5f);
    }

    [Fact]
    public void WhatIsGivenBackTwiceIsNotHandedOutTwice()
    {
        GenericPoolManager<Bullet>.Inst.Init(template);
        var bullet = GenericPoolManager<Bullet>.CreatePooled(Vector3.Zero, Quaternion.Identity)!;
        GenericPoolManager<Bullet>.DestroyPooled(bullet);
        // The repeated return must not enqueue the bullet again: one is available, not two.
        // Otherwise two callers could later hold the same object.
        GenericPoolManager<Bullet>.DestroyPooled(bullet);
        Assert.Equal((0, 1), (GenericPoolManager<Bullet>.Inst.ActiveCount, GenericPoolManager<Bullet>.Inst.AvailableCount));
    }

    [Fact]
    public void APoolEndsWithItsSceneAndCanStartAgain()
    {
        using var log = new LogCapture();
        // No Flare pool has been started yet, so the request logs an error and gives nothing
        // usable.
        Assert.False(GenericPoolManager<Flare>.CreatePooled(Vector3.Zero, Vector3.Zero).Exists());
        Assert.Equal("Error: Not Init", log.Lines[^1]);

        // Sits on the kept template object, so it outlives the scene change below and can be used
        // for Init again.
        var flare = template.WorldObject.AddComponent<Flare>();
        GenericPoolManager<Flare>.Inst.Init(flare, preInitCount: 1);
        // A second Init on a running pool is refused with an error.
        GenericPoolManager<Flare>.Inst.Init(flare);
        Assert.EndsWith("泛型对象池重复初始化", log.Lines[^1]);
        // The pool's holder object is named after the full type name plus "Pool" and stands far
        // off at z = 5000.
        Assert.Equal(new Vector3(0, 0, 5000), WorldObject.Find($"{typeof(Flare).FullName}Pool")!.Transform.Position);

        EnterEmptyScene();
        Assert.Equal(0, GenericPoolManager<Flare>.Inst.TotalCount);
        Assert.False(GenericPoolManager<Flare>.CreatePooled(Vector3.Zero, Vector3.Zero).Exists());
        // An object returned when no pool is running is destroyed instead of stored, which shows
        // after the next step.
        var late = Engine.Instantiate(flare);
        GenericPoolManager<Flare>.DestroyPooled(late);
        Engine.Step();
        Assert.False(late.Exists());

        GenericPoolManager<Flare>.Inst.Init(flare);
        Assert.True(GenericPoolManager<Flare>.CreatePooled(Vector3.Zero, Vector3.Zero).Exists());
    }

    [Fact]
    public void NamesHaveOnePoolEach()
    {
        using var log = new LogCapture();
        PoolManager.Inst.Init("smoke", template.WorldObject);
        PoolManager.Inst.Init("smoke", template.WorldObject);
        // The second Init under the same name is reported, and it is the only line logged up to
        // here.
        Assert.Equal("Error: smokeAlready Inited", Assert.Single(log.Lines));
        Assert.False(PoolManager.CreatePooled("fire", Vector3.Zero, Vector3.Zero).Exists());

        var parent = new WorldObject("battle").Transform;
        var smoke = PoolManager.CreatePooled("smoke", Vector3.One, Quaternion.Identity, new Vector3(2), parent)!;
        // The copy keeps the template's name with nothing appended, and the given scale is set as
        // local scale under the parent.
        Assert.Equal((parent, "Bullet", new Vector3(2)), (smoke.Transform.Parent, smoke.Name, smoke.Transform.LocalScale));
    }

    static void EnterEmptyScene()
    {
        TestContent.Use(("scene/Battle.json", """{ "children": [] }"""));
        Scenes.Load("scene_Battle");
        Engine.Step();
    }

    sealed class Bullet : SceneBehaviour;

    sealed class Flare : SceneBehaviour;
}
