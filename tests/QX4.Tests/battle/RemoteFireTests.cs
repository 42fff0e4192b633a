/*
 * Feeds a mirrored plane the messages that make it fire, and counts the bullets and decoys that
 * appear. The constructor fills both pools before it builds the plane, since the shots are drawn
 * from them. Pull packs one trigger message, in which the fire id orders the bursts.
 */
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

public class RemoteFireTests : UnitFixture
{
    readonly UnitManager plane;

    public RemoteFireTests()
    {
        Singleton<GenericPoolManager<BulletMove>>.Inst.Init(Loader.BulletLoader()!);
        Singleton<GenericPoolManager<DecoyOne>>.Inst.Init(Loader.DecoyOneLoader()!);
        plane = Build(PlaneData(12));
    }

    static int Bullets => Singleton<GenericPoolManager<BulletMove>>.Inst.ActiveCount;

    [Fact]
    public void TheCannonFiresWhileItsTriggerIsHeld()
    {
        Engine.StepFor(0.2);
        // Even a burst with no time left gives one bullet.
        Pull(fireId: 5, leftTime: 0);
        Engine.StepFor(0.5);
        Assert.Equal(1, Bullets);

        Pull(fireId: 5, leftTime: 5);
        Engine.StepFor(1);
        // About ten bullets a second, which the bounds in the other cannon test rely on as well.
        Assert.InRange(Bullets, 9, 11);
        Pull(fireId: 4, leftTime: 0, isPressed: false); // late news of an older burst
        Engine.StepFor(0.3);
        var count = Bullets;
        Pull(fireId: 6, leftTime: 4, isPressed: false);
        Engine.StepFor(0.5);
        Assert.Equal((true, count), (count > 11, Bullets));
    }

    [Fact]
    public void AMalformedShotChangesNothing()
    {
        Pull(fireId: 5, leftTime: 5);
        // The time left is missing. The message must be refused as a whole, so burst 5 goes on as
        // if nothing had come.
        Assert.Throws<FormatException>(() => plane.CannonFire(new() { [CloudMsgKey.FireId] = 6, [CloudMsgKey.IsCannonPressed] = false }));
        Engine.StepFor(0.5);
        Assert.InRange(Bullets, 3, 5);
    }

    [Fact]
    public void ASalvoOfDecoysEndsWithThePlane()
    {
        var action = (MirrorPlaneAction)plane.Action!;
        plane.DecoyFire([]);
        Engine.StepFor(0.25);
        plane.ApplyDamage(1, 100, DamageSource.Cannon, out _);
        Engine.StepFor(1);
        // Two decoys were out when the plane died and no third may follow, but those two keep
        // falling.
        Assert.Equal(2, action.ActiveDecoyList!.Count);
        Assert.All(action.ActiveDecoyList, decoy => Assert.True(decoy.Transform.Position.Y < 0));
    }

    void Pull(int fireId, float leftTime, bool isPressed = true) => plane.CannonFire(new()
    {
        [CloudMsgKey.FireId] = fireId,
        [CloudMsgKey.CannonLeftTime] = leftTime,
        [CloudMsgKey.IsCannonPressed] = isPressed,
    });
}
