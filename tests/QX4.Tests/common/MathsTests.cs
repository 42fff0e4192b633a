/*
 * Pins the numbers produced by the easing courses, angle helpers, Bezier lengths, camera
 * visibility test, sorts and curve reader. Expected values are exact where the arithmetic allows
 * it and otherwise carry a tolerance suited to float rounding. The tests are independent of one
 * another, and only the visibility test needs the engine, which it resets itself.
 */
using static EasingUtils;

namespace QX4.Tests;

public class MathsTests
{
    /// <summary>
    /// Progress is not limited in general: easeInQuad at 1.5 gives 1.5 * 1.5 = 2.25. Spring and the
    /// undefined value 40 stay at 1 there. The exponential courses miss their ends slightly, by
    /// 2^-10 = 1/1024.
    /// </summary>
    [Theory]
    [InlineData(EaseType.easeInQuad, 1.5f, 2.25f)]
    [InlineData(EaseType.easeOutCubic, 0.5f, 0.875f)]
    [InlineData(EaseType.easeInExpo, 0, 1 / 1024f)]
    [InlineData(EaseType.easeOutExpo, 1, 1023 / 1024f)]
    [InlineData(EaseType.easeInOutBack, 0.25f, -0.09968184f)]
    [InlineData(EaseType.easeInElastic, 1, 1)]
    [InlineData(EaseType.easeOutElastic, 0.5f, 1.015625f)]
    [InlineData(EaseType.easeOutBounce, 0.5f, 0.765625f)]
    [InlineData(EaseType.easeInOutBounce, 0.75f, 0.8828125f)]
    [InlineData(EaseType.spring, 1.5f, 1)]
    [InlineData((EaseType)40, 1.5f, 1)]
    public void CoursesRunAsTheyAreCalled(EaseType type, float progress, float expected)
    {
        Assert.Equal(expected, Easing(0, 1, progress, type), 1e-5f);
        // A course must scale with its range: for easeInQuad at 1.5, 10 + 2 * 2.25 = 14.5. The
        // wider tolerance allows for the larger numbers.
        Assert.Equal(10 + 2 * expected, Easing(10, 12, progress, type), 1e-4f);
    }

    [Fact]
    public void EveryCourseHasTheFunctionOfItsName()
    {
        foreach (var type in Enum.GetValues<EaseType>())
        {
            // The lookup is by exact name, so adding an EaseType value without a public method of
            // the same name breaks this test, as does overloading one of those methods.
            var named = typeof(EasingUtils).GetMethod(type.ToString())!;
            Assert.Equal(Easing(1, 4, 0.3f, type), named.Invoke(null, [1f, 4f, 0.3f]));
        }
    }

    /// <summary>
    /// Whole turns are removed first, so -700 becomes 20. Outside the range the nearer border wins:
    /// 300 is 60 away from 0 and 210 away from 90, hence 0. With 350 to 10 the range crosses zero
    /// and runs to 370, so 0 is returned as 360. Infinity falls back to the minimum.
    /// </summary>
    [Theory]
    [InlineData(200, 0, 90, 90)]
    [InlineData(300, 0, 90, 0)]
    [InlineData(-700, 0, 90, 20)]
    [InlineData(0, 350, 10, 360)]
    [InlineData(1e30f, 0, 360, 0)]
    [InlineData(float.PositiveInfinity, 5, 90, 5)]
    public void AnAngleIsKeptInARange(float angle, float min, float max, float expected) => Assert.Equal(expected, Mathfx.ClampAngle(angle, min, max));

    /// <summary>
    /// Results lie above -180 and up to 180: 190 - 360 = -170, while 180 itself keeps its sign.
    /// </summary>
    [Theory]
    [InlineData(190, -170)]
    [InlineData(180, 180)]
    [InlineData(-190, 170)]
    public void AnAngleIsTheShortestTurn(float angle, float expected) => Assert.Equal(expected, Mathfx.NormalizeAngleHalf(angle));

    [Fact]
    public void LengthsAlongACurveLeadBackToTheirPlace()
    {
        var a = Vector3.Zero;
        var b = new Vector3(0, 0, 10);
        var c = new Vector3(10, 0, 10);
        var measured = 0f;
        // Adds up 1000 short chords as an independent measure of the curve, against which the
        // computed length is checked.
        for (var i = 0; i < 1000; i++) measured += Vector3.Distance(BezierUtils.Bezier2(a, b, c, i / 1000f), BezierUtils.Bezier2(a, b, c, (i + 1) / 1000f));
        Assert.Equal(measured, BezierUtils.Bezier2Length(a, b, c, 1), 1e-3f);
        // The 0.9 passed in is far from the answer, yet the search must still arrive at 0.3, the
        // place whose length was given.
        Assert.Equal(0.3f, BezierUtils.Bezier2InvertLength(a, b, c, 0.9f, BezierUtils.Bezier2Length(a, b, c, 0.3f)), 1e-4f);

        // A length beyond the curve's end stops at parameter 1.
        Assert.Equal(1, BezierUtils.Bezier2InvertLength(a, b, c, 0.5f, 1000));
        // The points are evenly spaced on a line, so length grows evenly: a quarter of 20 is 5.
        Assert.Equal(5, BezierUtils.Bezier2Length(a, b, b * 2, 0.25f), 1e-4f);
        Assert.Equal(5, BezierUtils.Bezier2Length(a, b, b, 0.5f), 1e-4f);
        Assert.Equal(0.9f, BezierUtils.Bezier2InvertLength(a, b, b, 0.5f, 9), 1e-4f);
        // Three equal points have no direction. The result must be zero, not the outcome of
        // dividing by a zero length.
        Assert.Equal(Vector3.Zero, BezierUtils.Bezier2Tangent(a, a, a, 0.5f));
    }

    [Fact]
    public void ABoxIsInViewUnlessOneBorderHidesItAll()
    {
        Engine.Reset();
        var camera = new WorldObject("Camera").AddComponent<Camera>();
        camera.Aspect = 1;
        // The box sits at the left border of the view, so it is still partly visible, and a margin
        // of 0.2 is enough to hide it.
        var ahead = Bounds.At(new Vector3(-5.7f, 0, 10), Vector3.One);
        Assert.True(ahead.IsBoundsInCamera(camera));
        Assert.False(ahead.IsBoundsInCameraEx(camera, 0.2f, 0, 0, 0));
        Assert.False(Bounds.At(new Vector3(0, 0, 2000), Vector3.One).IsBoundsInCamera(camera));
        camera.Transform.Euler = new Vector3(0, 60, 0);
        Assert.False(ahead.IsBoundsInCamera(camera));
    }

    [Fact]
    public void ListsAreSortedByWhatBelongsAfter()
    {
        List<int> numbers = [3, 1, 2];
        // The predicate answers whether a belongs after b, so "greater than" sorts upwards.
        Sort.QuikSort(numbers, (a, b) => a > b);
        Assert.Equal([1, 2, 3], numbers);
        // Here even numbers belong after odd ones. 1 and 3 compare as equal and must keep their
        // order, giving 1, 3, 2.
        Sort.BubbleSort(numbers, (a, b) => a % 2 < b % 2);
        Assert.Equal([1, 3, 2], numbers);
    }

    [Fact]
    public void ACurveLeavesOutKeysThatAreNoNumbers()
    {
        // A number written as text is accepted, but "soon" is not one, so its key is dropped and
        // the other remains. JSON that is no array gives null, and a key that lacks fields throws.
        var curve = AnimationCurveUtility.FromJson("""[{"time":0,"value":1,"inTangent":0,"outTangent":"2.5"},{"time":"soon","value":1,"inTangent":0,"outTangent":0}]""")!;
        Assert.Equal(new Keyframe(0, 1, 0, 2.5f), Assert.Single(curve.Keys));
        Assert.Null(AnimationCurveUtility.FromJson("{}"));
        Assert.Throws<FormatException>(() => AnimationCurveUtility.FromJson("""[{"time":0}]"""));
    }
}
