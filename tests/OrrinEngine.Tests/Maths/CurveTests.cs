/*
 * Checks animation curves, easing functions and the seeded random source at the places where they
 * tend to go wrong: the ends, the joins and empty ranges.
 */
namespace OrrinEngine.Tests;

public class CurveTests
{
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(0.25f, 0.4375f)] // 2t - t²
    [InlineData(0.5f, 0.75f)]
    [InlineData(2, 1)]
    public void ACurveFollowsItsTangentsAndHoldsItsEnds(float time, float value)
    {
        // The keys are given in the wrong order, so the curve has to sort them. The key at 0
        // leaves with slope 2 and the one at 1 arrives flat; at 0.25 that gives 0.5 - 0.0625 =
        // 0.4375.
        var curve = new AnimationCurve(new Keyframe(1, 1), new Keyframe(0, 0, 2, 2));
        Assert.Equal(value, curve.Evaluate(time), 1e-6f);
    }

    [Fact]
    public void AnInfiniteTangentMakesAStep()
    {
        var curve = new AnimationCurve(new Keyframe(0, 3), new Keyframe(1, 5, float.PositiveInfinity), new Keyframe(2, 7));
        Assert.Equal(3, curve.Evaluate(0.999f));
        Assert.Equal(5, curve.Evaluate(1));
        Assert.Equal(6, curve.Evaluate(1.5f));
        // A time that already has a key is refused with -1.
        Assert.Equal(-1, curve.AddKey(1, 9));
    }

    [Fact]
    public void EveryEaseRunsFromStartToEnd()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, ease.At(0.0001f), 0.02f);
            Assert.Equal(1, ease.At(0.9999f), 0.02f);
            Assert.Equal((0, 1), (ease.At(0), ease.At(1)));
            // The largest change over a thousandth of the way shows a break in the middle, which
            // the checks at the ends would miss.
            var jump = 0f;
            for (var i = 0; i < 1000; i++) jump = MathF.Max(jump, MathF.Abs(ease.At((i + 1) / 1000f) - ease.At(i / 1000f)));
            Assert.True(jump < 0.06f, $"{ease} jumps by {jump}");
        }

        Assert.Equal(0.75f, Ease.OutQuad.At(0.5f));
        Assert.Equal(0.5f, Ease.InOutBack.At(0.5f));
        Assert.True(Ease.OutBack.At(0.7f) > 1);
    }

    [Fact]
    public void RandomRangesKeepTheirEnds()
    {
        var source = new RandomSource(7);
        var drawn = new HashSet<int>();
        // The upper end is left out, so 5 must not turn up. The fixed seed makes the 200 draws the
        // same in each run.
        for (var i = 0; i < 200; i++) drawn.Add(source.Range(2, 5));
        Assert.Equal([2, 3, 4], drawn.Order());
        Assert.Equal(3, source.Range(3, 3));

        source.Seed(7);
        var first = source.Direction;
        source.Seed(7);
        Assert.Equal(first, source.Direction);
        Assert.Equal(1, first.Length(), 1e-5f);
    }
}
