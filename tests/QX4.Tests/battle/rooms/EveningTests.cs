namespace QX4.Tests.Battle;

/// <summary>Friends do everything in any order. Each finding comes with the shortest way there.</summary>
public sealed class EveningTests
{
    const int Evenings = 30;
    const int Steps = 200;

    [Theory]
    [InlineData(100), InlineData(101), InlineData(103), InlineData(105), InlineData(106), InlineData(107), InlineData(108), InlineData(109), InlineData(110), InlineData(113), InlineData(114)]
    public void WhateverFriendsDoTheyFightTogetherAndNoSeatIsEmpty(int favourite)
    {
        for (var seed = 1; seed <= Evenings; seed++)
        {
            var random = new Random(favourite * 1000 + seed);
            var friends = random.Next(2, 6);
            int[] steps = [.. Enumerable.Range(0, Steps).Select(_ => random.Next())];
            if (Evening.Play(favourite, friends, steps) is not { Finding: var finding }) continue;

            steps = Shorten(steps, fewer => Evening.Play(favourite, friends, fewer)?.Finding == finding);
            Assert.Fail($"{finding}, with {friends} friends and the seed {seed}:\n{Evening.Play(favourite, friends, steps)!.Value.History}");
        }
    }

    /// <summary>Leaves out steps, first many at once and then single ones, as long as the rest is enough.</summary>
    static int[] Shorten(int[] steps, Func<int[], bool> isEnough)
    {
        for (var length = steps.Length / 2; length > 0; length /= 2)
            for (var i = 0; i < steps.Length;)
            {
                int[] fewer = [.. steps.Take(i), .. steps.Skip(i + length)];
                if (isEnough(fewer)) steps = fewer;
                else i += length;
            }

        return steps;
    }
}
