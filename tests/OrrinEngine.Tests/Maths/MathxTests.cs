/*
 * Checks the maths helpers against values worked out by hand: damped movement, angles, rotations,
 * comparison of floats and a tilted near plane. Where game rules would compare an angle, the tests
 * ask for the exact number; elsewhere they allow a small tolerance.
 */
namespace OrrinEngine.Tests;

public class MathxTests
{
    [Fact]
    public void SmoothDampArrivesWithoutPassing()
    {
        var value = 0f;
        var velocity = 0f;
        var last = 0f;
        for (var i = 0; i < 240; i++)
        {
            value = Mathx.SmoothDamp(value, 10, ref velocity, 0.3f, 1 / 60f);
            // The last value as lower bound also catches a step backwards, not just one beyond 10.
            Assert.InRange(value, last, 10);
            last = value;
        }

        Assert.Equal(10, value, 1e-4f);

        // A spring that is too fast stops at the target instead of swinging beyond it.
        velocity = 10000;
        Assert.Equal(10, Mathx.SmoothDamp(9, 10, ref velocity, 0.3f, 1 / 60f));
        Assert.Equal(0, velocity);
    }

    [Fact]
    public void SmoothDampKeepsItsSpeedLimitAndTheShortWayRound()
    {
        var (value, velocity) = (0f, 0f);
        for (var i = 0; i < 60; i++) value = Mathx.SmoothDamp(value, 1000, ref velocity, 0.5f, 1 / 60f, maxSpeed: 20);
        // Sixty steps make one second, so 20 units per second allow at most 20. The lower bound
        // leaves room for speeding up.
        Assert.InRange(value, 10, 20);

        velocity = 0;
        // The way from 350 to 10 leads up to 370, and the result isn't wrapped back below 360.
        Assert.InRange(Mathx.SmoothDampAngle(350, 10, ref velocity, 0.1f, 0.02f), 350.1f, 370);
    }

    /// <summary>
    /// Half a turn comes out as 180 from either side, not as -180. From -725 to 5 are 730 degrees,
    /// which is two full turns and 10.
    /// </summary>
    [Theory]
    [InlineData(0, 180, 180)]
    [InlineData(180, 0, 180)]
    [InlineData(10, 350, -20)]
    [InlineData(-725, 5, 10)]
    public void DeltaAngleGoesTheShortWay(float from, float to, float delta) => Assert.Equal(delta, Mathx.DeltaAngle(from, to));

    [Fact]
    public void AnglesAreExactWhereRulesCompareThem()
    {
        Assert.Equal(90, Mathx.Angle(Vector2.UnitY, Vector2.UnitX));
        Assert.Equal(-90, Mathx.SignedAngle(Vector2.UnitY, Vector2.UnitX));
        Assert.Equal(180, Mathx.SignedAngle(Vector2.UnitY, -Vector2.UnitY));
        Assert.Equal(0, Mathx.Angle(Vector3.Zero, Vector3.UnitX));
        Assert.Equal(90, Mathx.SignedAngle(Vector3.UnitZ, Vector3.UnitX, Vector3.UnitY)); // a turn to the right
    }

    [Fact]
    public void RotationsTurnBySteps()
    {
        var target = Mathx.Euler(0, 90, 0);
        var step = Mathx.RotateTowards(Quaternion.Identity, target, 30);
        Assert.Equal(30, Mathx.ToEuler(step).Y, 1e-3f);
        // 60 degrees are left, so a step of 61 must land on the target itself and not pass it.
        Assert.Equal(target, Mathx.RotateTowards(step, target, 61));

        // Normalised linear: slower than even speed before the middle, and the short way for a negated target.
        Assert.InRange(Mathx.ToEuler(Mathx.Nlerp(Quaternion.Identity, -target, 0.25f)).Y, 20f, 22.4f);
        // Slerp turns at even speed, so a quarter of 90 degrees is 22.5; Nlerp gives about 21.6
        // here.
        Assert.Equal(22.5f, Mathx.ToEuler(Mathx.Slerp(Quaternion.Identity, -target, 0.25f)).Y, 1e-3f);
    }

    /// <summary>
    /// The tolerance grows with the numbers: half a unit is nothing at a million, while 0.00001
    /// counts at 1. Near zero a tiny fixed tolerance takes over.
    /// </summary>
    [Theory]
    [InlineData(1000000f, 1000000.5f, true)]
    [InlineData(1f, 1.00001f, false)]
    [InlineData(0f, 1e-44f, true)]
    [InlineData(0f, 1e-6f, false)]
    public void ApproximatelyIsRelative(float a, float b, bool same) => Assert.Equal(same, Mathx.Approximately(a, b));

    [Fact]
    public void TheObliqueNearPlaneCutsWhereItLies()
    {
        // Clip depth from -w to w, looking along -z.
        var (near, far) = (0.5f, 100f);
        var projection = new Matrix4x4(
            1, 0, 0, 0,
            0, 1, 0, 0,
            0, 0, -(far + near) / (far - near), -1,
            0, 0, -2 * far * near / (far - near), 0);
        var plane = new Vector4(Vector3.Normalize(new Vector3(0, 1, -0.2f)), 1);
        var oblique = Mathx.Oblique(projection, plane);

        var onPlane = new Vector3(3, 0, -10);
        // Solves the plane equation for Y, with X left out because the plane's normal has no X
        // part.
        onPlane.Y = -(plane.W + plane.Z * onPlane.Z) / plane.Y;
        var clip = Vector4.Transform(onPlane, oblique);
        // A point on the plane must get the near depth, -1 after the division by w. Points on the
        // side the normal shows to lie deeper and stay visible.
        Assert.Equal(-clip.W, clip.Z, 1e-3f);
        Assert.True(Depth(onPlane + Vector3.UnitY) > -1);
        Assert.True(Depth(onPlane - Vector3.UnitY) < -1);

        float Depth(Vector3 point)
        {
            var p = Vector4.Transform(point, oblique);
            return p.Z / p.W;
        }
    }
}
