namespace OrrinEngine.Tests;

public class TransformTests
{
    public TransformTests() => Engine.Reset();

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(30, 0, 0)]
    [InlineData(0, 250, 0)]
    [InlineData(0, 0, 10)]
    [InlineData(20, 130, 300)]
    [InlineData(340, 5, 179)]
    [InlineData(90, 40, 0)]
    [InlineData(270, 40, 0)]
    public void EulerAnglesReadBackAsWritten(float x, float y, float z)
    {
        var back = Mathx.ToEuler(Mathx.Euler(x, y, z));
        Assert.True((back - new Vector3(x, y, z)).Length() < 0.02f, $"{back}");
    }

    [Fact]
    public void TenMinutesOfTurningLeaveAUnitRotation()
    {
        var plane = new WorldObject("Plane").Transform;
        for (var frame = 0; frame < 36_000; frame++) plane.Rotate(new Vector3(0.31f, 0.67f, 0.05f), inWorld: true);
        Assert.Equal(1, plane.Rotation.Length(), 1e-6f);
    }

    [Fact]
    public void PitchIsNoseDownYawIsRightRollIsLeft()
    {
        var turned = new WorldObject().Transform;
        turned.Euler = new Vector3(90, 0, 0);
        Near(-Vector3.UnitY, turned.Forward);
        turned.Euler = new Vector3(0, 90, 0);
        Near(Vector3.UnitX, turned.Forward);
        turned.Euler = new Vector3(0, 0, 90);
        Near(Vector3.UnitY, turned.Right);
        turned.Euler = new Vector3(0, 90, 90); // rolls first, then yaws
        Near(Vector3.UnitX, turned.Forward);
        Near(Vector3.UnitY, turned.Right);
    }

    [Fact]
    public void AChangeOfParentKeepsTheWorldPoseOrTheLocalOne()
    {
        var parent = new WorldObject("parent").Transform;
        parent.SetPose(new Vector3(10, 0, 0), Mathx.Euler(0, 90, 0));
        parent.LocalScale = new Vector3(2, 2, 2);
        var child = new WorldObject("child").Transform;
        child.SetPose(new Vector3(1, 2, 3), Mathx.Euler(10, 20, 30));

        child.SetParent(parent);
        Near(new Vector3(1, 2, 3), child.Position);
        Near(new Vector3(10, 20, 30), child.Euler, 0.01f);
        Near(Vector3.One, child.LossyScale);

        child.LocalPosition = new Vector3(0, 0, 1);
        Near(new Vector3(12, 0, 0), child.Position);
        child.SetParent(null, keepWorld: false);
        Near(new Vector3(0, 0, 1), child.Position);
    }

    [Fact]
    public void ARectangleFollowsItsAnchorsAndParent()
    {
        var outer = new WorldObject("outer").AddComponent<RectTransform>();
        outer.SizeDelta = new Vector2(400, 200);
        var inner = new WorldObject("inner", outer).AddComponent<RectTransform>();
        inner.AnchorMin = new Vector2(0, 0);
        inner.AnchorMax = new Vector2(1, 0.5f);
        inner.OffsetMin = new Vector2(10, 20);
        inner.OffsetMax = new Vector2(-30, -5);

        Assert.Equal(new Vector2(360, 75), inner.Rect.Size);
        var corners = new Vector3[4];
        inner.GetWorldCorners(corners);
        Near(new Vector3(-190, -80, 0), corners[0]);
        Near(new Vector3(170, -5, 0), corners[2]);

        outer.SizeDelta = new Vector2(800, 200);
        Assert.Equal(760, inner.Rect.Width);
        Near(new Vector3(370, -5, 0), inner.TransformPoint(new Vector3(inner.Rect.Max, 0)));
    }

    static void Near(Vector3 expected, Vector3 actual, float tolerance = 0.0005f) =>
        Assert.True((expected - actual).Length() < tolerance, $"expected {expected}, got {actual}");
}
