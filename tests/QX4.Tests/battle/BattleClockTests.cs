/*
 * Checks the battle clock by stepping the engine. With a limit it counts down and rounds up, so
 * 0.9 s left shows 1.
 */
using Zarn;

namespace QX4.Tests.Battle;

public class BattleClockTests
{
    readonly FightTimeMgr clock;

    public BattleClockTests()
    {
        Engine.Reset();
        clock = FightTimeMgr.Inst;
    }

    [Fact]
    public void ItShowsWhatIsLeftAndNeverLess()
    {
        clock.Timing(2);
        Engine.StepFor(1.1);
        Assert.Equal((1, false), (clock.DisplayTime, clock.IsTimeOut()));
        Engine.StepFor(3);
        Assert.Equal((0, true), (clock.DisplayTime, clock.IsTimeOut()));
        clock.ReTiming(30);
        Assert.Equal(30, clock.DisplayTime);
    }

    [Fact]
    public void WithoutALimitItCountsUpUntilItIsStopped()
    {
        clock.Timing();
        Engine.StepFor(3.1);
        clock.StopTiming();
        Engine.StepFor(2);
        // Once stopped, a new limit changes nothing: 3.1 s still show as 3. After a timeout, as
        // above, it starts the clock again.
        clock.ReTiming(5);
        Assert.Equal((3, false), (clock.DisplayTime, clock.IsTimeOut()));
    }
}
