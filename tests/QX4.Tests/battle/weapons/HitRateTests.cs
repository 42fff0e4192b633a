using static QX4.Tests.Battle.HitRates;

namespace QX4.Tests.Battle;

/// <summary>The balance of the shipped weapon tables, in a few shots. "benchmarks -- weapons" measures many more.</summary>
public class HitRateTests
{
    readonly FiringRange range = new();

    [Theory]
    [InlineData(1, Astern, 1600, nameof(Answer.None), 0, 100)]
    [InlineData(1, Abeam, 500, nameof(Answer.None), 0, 0)]
    [InlineData(1, Astern, 1200, nameof(Answer.Break), 1.8f, 0)]
    [InlineData(1, Astern, 1200, nameof(Answer.Break), 0.5f, 100)] // too late
    [InlineData(1, Ahead, 1600, nameof(Answer.Break), 1.1f, 20)]
    [InlineData(3, Astern, 1200, nameof(Answer.Break), 1.8f, 100)]
    [InlineData(3, Astern, 1200, nameof(Answer.RollAndBreak), 1, 0)]
    public void TheRightAnswerAtTheRightTimeShakesAMissileOff(int missileId, float aspect, float distance, string answer, float secondsAway, int percent) =>
        Assert.InRange(new HitRates(range).Missile(5, missileId, aspect, distance, Enum.Parse<Answer>(answer), secondsAway), percent - 20, percent + 20);

    [Fact]
    public void DecoysDrawMostMissilesAway() => Assert.InRange(new HitRates(range).Missile(10, 1, Astern, 800, Answer.Decoy, 1.5f), 0, 50);

    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void NothingPassesThroughAPlaneThatComesHeadOn(int frameRate)
    {
        range.FrameTime = () => 1.0 / frameRate;
        Assert.Equal(100, new HitRates(range).Missile(6, 1, Ahead, 1400));
        Assert.InRange(new HitRates(range).Cannon(2, 21, 400, isHeadOn: true), 95, 100);
    }

    [Fact]
    public void UnevenFramesDoNotConfuseTheGuidance()
    {
        var random = new RandomSource(3);
        range.FrameTime = () => random.Range(0.7f, 1.3f) / 60;
        Assert.Equal(100, new HitRates(range).Missile(6, 1, Abeam, 1600));
    }

    [Fact]
    public void TheCannonScattersWithDistance() => Assert.InRange(new HitRates(range).Cannon(4, 21, 800), 36, 66);
}
