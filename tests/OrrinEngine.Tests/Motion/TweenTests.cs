/*
 * Checks the engine's tweens and sequences by stepping engine time and reading back the values
 * they drive. xUnit builds a new instance for each test, so the constructor resets the engine and
 * makes a fresh transform first. Most tests start a tween, either on the value field through Value
 * or on the transform, advance time with Run, and compare the result with a number worked out from
 * the easing and the elapsed time. Callbacks write to log, so a test can check their order and
 * count as well.
 */
namespace OrrinEngine.Tests;

public class TweenTests
{
    readonly List<string> log = [];
    readonly Transform thing;
    /// <summary>
    /// Driven by the tweens that Value makes. A test may also set it by hand to move a tween's
    /// start.
    /// </summary>
    float value;

    public TweenTests()
    {
        Engine.Reset();
        thing = new WorldObject("thing").Transform;
    }

    /// <summary>
    /// The start is read when the delay ends at 0.5 s, so the 2 written at 0.4 s counts and the
    /// earlier 0 does not. At 1.0 s half the duration has passed, and the default ease gives 1 -
    /// 0.5² = 0.75 of the way from 2 to 10, which is 8.
    /// </summary>
    [Fact]
    public void ATweenReadsItsStartAfterItsDelayAndEasesOut()
    {
        var tween = Value(10, 1).SetDelay(0.5f).OnStart(() => log.Add("start")).OnComplete(() => log.Add("complete")).OnKill(() => log.Add("kill"));
        Run(0.4f);
        value = 2;
        Run(0.6f);
        Assert.Equal(2 + 8 * 0.75f, value, 1e-3f);
        Run(0.5f);
        Assert.Equal(10, value);
        Assert.Equal(["start", "complete", "kill"], log);
        Assert.False(tween.IsActive);
    }

    /// <summary>
    /// Keep leaves a completed tween active, which is what allows the later calls on it. Restart
    /// puts the value back to 0 and waits through the delay again: 0.4 s is still delay, and 0.5 s
    /// after it the linear tween stands at 5.
    /// </summary>
    [Fact]
    public void AKeptTweenStartsAgainWithItsDelayAndItsFirstOrANewStart()
    {
        var tween = Value(10, 1).SetEase(Ease.Linear).SetDelay(0.5f).Keep();
        Run(2);
        Assert.True(tween is { IsActive: true, IsComplete: true });
        tween.Restart();
        Run(0.4f);
        Assert.Equal(0, value);
        Run(0.6f);
        Assert.Equal(5, value, 1e-3f);

        // Without the delay, 0.5 s is half of the way from 8 to 10, so 9. Rewind goes back to 8
        // and holds there through a whole second until Play is called.
        tween.From(8).Restart(withDelay: false);
        Run(0.5f);
        Assert.Equal(9, value, 1e-3f);
        tween.Rewind();
        Run(1);
        Assert.Equal(8, value);
        tween.Play();
        Run(2);
        Assert.Equal(10, value);
    }

    /// <summary>
    /// A plain Kill leaves the value alone and skips OnComplete. With complete: true the tween
    /// jumps to its end even though its delay of 3 s has not passed, so log holds exactly one
    /// entry.
    /// </summary>
    [Fact]
    public void KillingCompletesOnlyWhenAsked()
    {
        Value(10, 1).OnComplete(() => log.Add("complete")).Kill();
        Assert.Equal(0, value);
        Value(10, 1).SetDelay(3).OnComplete(() => log.Add("complete")).Kill(complete: true);
        Assert.Equal(10, value);
        Assert.Equal(["complete"], log);

        // Killing by world object has to reach the tween on its transform and also the sequence
        // whose part moves that transform, so neither position nor scale changes.
        thing.TweenPosition(Vector3.One, 1);
        Tweens.Sequence().Append(thing.TweenScale(3, 1)).AppendCallback(() => log.Add("after"));
        Tweens.Kill(thing.WorldObject);
        Run(2);
        Assert.Equal((Vector3.Zero, Vector3.One), (thing.Position, thing.LocalScale));
    }

    /// <summary>
    /// Both loops are endless, so only the destroyed target can end them. The setter that throws
    /// ends its own tween and leaves the others running.
    /// </summary>
    [Fact]
    public void ATweenStopsWithItsTargetAndAfterAFailure()
    {
        var tween = thing.TweenPosition(Vector3.One, 1).SetLoops(-1);
        var sequence = Tweens.Sequence().Append(thing.TweenScale(2, 1)).SetLoops(-1);
        var broken = Tweens.To(() => 0f, _ => throw new InvalidOperationException("broken"), 1, 1);
        Run(0.1f);
        Assert.False(broken.IsActive);
        Assert.True(tween.IsActive);
        Engine.DestroyNow(thing.WorldObject);
        Run(0.1f);
        Assert.False(tween.IsActive || sequence.IsActive);
    }

    /// <summary>
    /// The second argument is an absolute time, hence Run(second - first). At 1.25 s the second
    /// loop is a quarter done: 0.25 when it starts again, 0.75 when it runs back. At 9 s all four
    /// loops are over, and an even number of yoyo loops ends at the start, 0.
    /// </summary>
    [Theory]
    [InlineData(false, 0.25f, 1.25f, 0.25f)]
    [InlineData(true, 0.25f, 1.25f, 0.75f)]
    [InlineData(true, 3.5f, 9, 0)]
    [InlineData(false, 3.5f, 9, 1)]
    public void LoopsStartAgainOrRunBack(bool yoyo, float first, float second, float expected)
    {
        Value(1, 1).SetEase(Ease.Linear).SetLoops(4, yoyo);
        Run(first);
        Run(second - first);
        Assert.Equal(expected, value, 1e-3f);
    }

    /// <summary>
    /// With time almost stopped, the unscaled tween still finishes within 1.1 s, while the scaled
    /// one has only seen about 0.00001 s.
    /// </summary>
    [Fact]
    public void EachTweenRunsOnItsClock()
    {
        var real = 0f;
        Value(1, 1);
        Tweens.To(() => real, v => real = v, 1, 1).SetClock(Clock.Unscaled);
        Time.Scale = 0.00001f;
        Run(1.1f);
        Assert.Equal(1, real);
        Assert.InRange(value, 0, 0.001f);
    }

    /// <summary>
    /// The timeline is: "show" at 0, value to 1 during 0–1 with height to 10 during 0–0.5, a pause
    /// during 1–2, "hide" at 2, and value back to 0 during 2–3. The checks fall at 0.25, 1.75 and
    /// 2.25 s. Keep is needed because the sequence is restarted after Complete.
    /// </summary>
    [Fact]
    public void ASequenceRunsItsPartsInOrderAndAgain()
    {
        var height = 0f;
        var sequence = Tweens.Sequence()
            .AppendCallback(() => log.Add("show"))
            .Append(Value(1, 1).SetEase(Ease.Linear))
            .Join(Tweens.To(() => height, v => height = v, 10, 0.5f).SetEase(Ease.Linear))
            .AppendInterval(1)
            .AppendCallback(() => log.Add("hide"))
            .Append(Value(0, 1).SetEase(Ease.Linear))
            .OnComplete(() => log.Add("end"))
            .Keep();

        Run(0.25f);
        Assert.Equal((0.25f, 5f), (MathF.Round(value, 3), MathF.Round(height, 3)));
        Run(1.5f);
        Assert.Equal((1, 10), (value, height));
        Assert.Equal(["show"], log);
        Run(0.5f);
        Assert.Equal(0.75f, value, 1e-3f);
        sequence.Complete();
        Assert.Equal(0, value);
        Assert.Equal(["show", "hide", "end"], log);

        sequence.Restart();
        Assert.Equal(0, height);
        Run(0.5f);
        Assert.Equal((0.5f, 10f), (MathF.Round(value, 3), height));
        Assert.Equal("show", log[^1]);
    }

    /// <summary>
    /// One pass lasts 2 s. At 2.5 s the first part is half done and must be at 5; starting from the
    /// 4 where the last pass ended would give 7. At 3.5 s the second part is halfway from 10 to 4,
    /// so 7.
    /// </summary>
    [Fact]
    public void ASequenceLoopsFromItsFirstState()
    {
        Tweens.Sequence()
            .Append(thing.TweenLocalPosition(Axis.Y, 10, 1).SetEase(Ease.Linear))
            .AppendCallback(() => log.Add("top"))
            .Append(thing.TweenLocalPosition(Axis.Y, 4, 1).SetEase(Ease.Linear))
            .SetLoops(-1);
        Run(2.5f);
        Assert.Equal(5, thing.LocalPosition.Y, 1e-3f);
        Run(1);
        Assert.Equal(7, thing.LocalPosition.Y, 1e-3f);
        Assert.Equal(["top", "top"], log);
    }

    /// <summary>
    /// From 350 to 20 degrees the short way is 30 degrees forwards, so halfway is 365, read as 5.
    /// </summary>
    [Fact]
    public void RotationsTakeTheShortWayAndPathsLookAhead()
    {
        thing.Euler = new Vector3(0, 350, 0);
        thing.TweenRotation(Mathx.Euler(0, 20, 0), 1).SetEase(Ease.Linear);
        Run(0.5f);
        Assert.Equal(5, thing.Euler.Y, 1e-2f);
        Run(1);

        thing.Position = new Vector3(0, 0, 0);
        thing.TweenPath([new(0, 0, 100), new(100, 0, 100)], 10, facesAhead: true).SetEase(Ease.Linear);
        var last = thing.Position;
        var slowest = float.MaxValue;
        var fastest = 0f;
        // The first step only sets last. After that each step must be about as long as the others
        // and point along Forward. A step without motion would normalise to NaN and fail the
        // comparison.
        for (var i = 0; i < 590; i++)
        {
            Engine.Step();
            var way = thing.Position - last;
            last = thing.Position;
            if (i == 0) continue;
            (slowest, fastest) = (MathF.Min(slowest, way.Length()), MathF.Max(fastest, way.Length()));
            Assert.True(Vector3.Dot(Vector3.Normalize(way), thing.Forward) > 0.99f);
        }

        Assert.True(fastest < slowest * 1.05f, $"{slowest} to {fastest}");
        Run(1);
        Assert.True(Mathx.Same(new Vector3(100, 0, 100), thing.Position));
    }

    [Fact]
    public void AShakeEndsWhereItBegan()
    {
        thing.LocalPosition = new Vector3(1, 2, 3);
        thing.ShakePosition(0.5f, new Vector3(2));
        var farthest = 0f;
        for (var i = 0; i < 40; i++)
        {
            Engine.Step();
            farthest = MathF.Max(farthest, Vector3.Distance(thing.LocalPosition, new Vector3(1, 2, 3)));
        }

        // A strength of 2 on each axis allows at most 2·√3, about 3.46, which the upper bound just
        // covers. The lower bound proves that it shook at all.
        Assert.InRange(farthest, 0.5f, 3.5f);
        Assert.Equal(new Vector3(1, 2, 3), thing.LocalPosition);
    }

    /// <summary>
    /// AsFrom swaps the ends: the value jumps to 10 at once and runs to the 4 it had, so halfway is
    /// 7.
    /// </summary>
    [Fact]
    public void AFromTweenRunsToWhereTheThingIs()
    {
        value = 4;
        Value(10, 1).SetEase(Ease.Linear).AsFrom();
        Assert.Equal(10, value);
        Run(0.5f);
        Assert.Equal(7, value, 1e-3f);
    }

    [Fact]
    public void RunningTweensAllocateNothing()
    {
        for (var i = 0; i < 50; i++)
        {
            var target = new WorldObject().Transform;
            target.TweenPosition(Vector3.One, 1).SetLoops(-1, yoyo: true);
            target.TweenRotation(Mathx.Euler(0, 90, 0), 1).SetLoops(-1).SetEase(AnimationCurve.EaseInOut());
            Tweens.Sequence().Append(target.TweenScale(2, 0.3f)).AppendInterval(0.1f).SetLoops(-1);
        }

        // The first run lets one-off allocations happen before measuring. The measured 3 s still
        // cover several loop ends of every tween.
        Run(3);
        Assert.Equal(0, Garbage.Of(() => Run(3)));
    }

    static void Run(float seconds) => Engine.StepFor(seconds);

    ValueTween<float> Value(float end, float duration) => Tweens.To(() => value, v => value = v, end, duration);
}
