/*
 * Checks the helpers that read loosely typed config rows, parse lists and vectors, and draw by
 * weight. A shared row of JSON values of many kinds is parsed once per test instance, and each
 * reader is asked for members that fit its type and members that do not. Readers return the
 * caller's default or a neutral value instead of throwing, and the tests also fix which failures
 * are logged and which pass in silence.
 */
using Zarn;

namespace QX4.Tests;

public class DataUtilTests
{
    readonly Dictionary<string, object?> row = (Dictionary<string, object?>)Json.Parse(
        """
        {"id": 5, "speed": 2.5, "wide": 3000000000, "text": " 7 ", "none": null, "on": true, "at": "(1,2,3)", "price": "gold:100",
         "kind": "BLUE", "list": [1, 2.5, "x", 4], "slots": {"1": 10, "x": 20, " 2": "30"}}
        """)!;

    public DataUtilTests() => Engine.Reset();

    /// <summary>
    /// A number counts as an int only if it is whole and in range, so 2.5 and 3000000000 give the
    /// default of -1 but are fine as floats. Numbers in text are read despite spaces, while the
    /// string reader keeps the spaces. Null is treated like a missing member, and a bool is no
    /// number.
    /// </summary>
    [Theory]
    [InlineData("id", 5, 5, "5")]
    [InlineData("speed", -1, 2.5f, "2.5")]
    [InlineData("wide", -1, 3e9f, "3000000000")]
    [InlineData("text", 7, 7, " 7 ")]
    [InlineData("none", -1, -1, "?")]
    [InlineData("on", -1, -1, "True")]
    [InlineData("missing", -1, -1, "?")]
    public void MembersOfAConfigRowAreRead(string key, int asInt, float asFloat, string asText)
    {
        Assert.Equal(asInt, DataUtil.TryGetInt(row, key, -1));
        Assert.Equal(asFloat, DataUtil.TryGetFloat(row, key, -1));
        Assert.Equal(asText, DataUtil.TryGetString(row, key, "?"));
    }

    [Fact]
    public void ARowHoldsPointsNamesAndLists()
    {
        using var log = new LogCapture();
        Assert.Equal(new Vector3(1, 2, 3), DataUtil.TryGetVector3(row, "at"));
        Assert.Equal(Camp.Blue, DataUtil.TryGetEnum<Camp>(row, "kind"));
        var slots = new Dictionary<int, int>();
        // The key "x" is no number and its pair is dropped without a log line, as the check below
        // shows. " 2" and "30" are read as 2 and 30.
        DataUtil.ParserIntIntDic(DataUtil.TryGetDictionary(row, "slots"), slots);
        Assert.Equal(new Dictionary<int, int> { [1] = 10, [2] = 30 }, slots);
        Assert.Empty(log.Lines);

        // 2.5 becomes 2, and the 4 behind "x" is lost. This and the enum lookup below log one line
        // each, which makes the two counted at the end.
        Assert.Equal([1, 2], DataUtil.TryGetIntList(row, "list")); // "x" ends it
        Assert.Equal(Camp.Null, DataUtil.TryGetEnum<Camp>(row, "at"));
        Assert.Equal(2, log.Lines.Count);
    }

    /// <summary>
    /// Brackets are optional and need not be balanced, and a fourth number is ignored. Fewer than
    /// three numbers, or one that cannot be read, give zero and one error; null is handled the same
    /// way.
    /// </summary>
    [Theory]
    [InlineData("(1,2,3)", 1, 0)]
    [InlineData("1,2,3,4", 1, 0)]
    [InlineData("(1,2,3", 1, 0)]
    [InlineData("1,2", 0, 1)]
    [InlineData("1,x,3", 0, 1)]
    [InlineData(null, 0, 1)]
    public void OneBadNumberSpoilsAVector(string? text, float x, int errors)
    {
        using var log = new LogCapture();
        Assert.Equal(x, DataUtil.ParseVector3(text).X);
        Assert.Equal(Enumerable.Repeat($"Error: ParseVector3 error :{text}", errors), log.Lines);
    }

    [Fact]
    public void ListsKeepTheirPlaces()
    {
        // Empty and unreadable pieces become 0 rather than being dropped, so later numbers keep
        // their index.
        Assert.Equal([1, 0, 0, 3], DataUtil.ParseIntList("1||x|3"));
        Assert.Equal("1;2.5;3", DataUtil.CombineList([1, 2.5, 3], ';'));
    }

    [Fact]
    public void ChoicesFollowTheirWeights()
    {
        var counts = new int[3];
        // With weights 1, 0 and 3, index 2 should come up in 3/4 of the 4000 draws, about 3000.
        // The standard deviation is about 27, so the allowed 150 either way is more than five of
        // them and a chance failure is very unlikely.
        for (var i = 0; i < 4000; i++) counts[RandomUtils.Choose([1, 0, 3])]++;
        Assert.Equal(0, counts[1]);
        Assert.InRange(counts[2], 2850, 3150);
        // When all weights are 0 the two overloads differ: the one returning an index gives the
        // last, the one returning an item throws.
        Assert.Equal(2, RandomUtils.Choose([0, 0, 0]));
        Assert.Throws<ArgumentException>(() => RandomUtils.Choose(["a", "b"], [0, 0]));
        // Three are asked for but only two come back, since "b" has weight 0 and nothing may
        // repeat. The result is sorted because its order is random.
        Assert.Equal(["a", "c"], RandomUtils.RandomChoose(["a", "b", "c"], [1, 0, 1], 3, repeat: false).Order());
    }

    /// <summary>
    /// The pattern knows months of 30 and 31 days but lets February have 30, so a match does not
    /// prove that the date exists. Hour 24 is refused.
    /// </summary>
    [Theory]
    [InlineData("2024-02-30 23:59:59", true)]
    [InlineData("2024-04-31 23:59:59", false)]
    [InlineData("2024-04-30 24:00:00", false)]
    public void TimesAreChecked(string text, bool expected) => Assert.Equal(expected, RegexPools.TimeFormatRegex.IsMatch(text));
}
