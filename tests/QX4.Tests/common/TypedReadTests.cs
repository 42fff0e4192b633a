/*
 * Checks how values come out of loosely typed tables. Get on a byte-keyed dictionary converts
 * between numbers if the value fits, Get on a Hashtable only unboxes, and GetInt, GetFloat and
 * GetEnum fall back to a default. Put and Merge cover the writing side. The cases pin down where
 * an entry that is missing, null or of the wrong type gives a default, a zero or an exception.
 */
using System.Collections;
using Zarn;

namespace QX4.Tests;

public class TypedReadTests
{
    const byte Key = 173;

    enum Wide { None, One, Two }

    [Fact]
    public void AFireEventIsRead()
    {
        var missile = new Dictionary<byte, object?>
        {
            [207] = 4711L,
            [120] = 12,
            [121] = 83.25f,
            [209] = null,
            [164] = 1L,
            [125] = true,
            [117] = Camp.Blue,
            [118] = new Coord(Vector3.One),
        };

        Assert.Equal(4711, missile.Get<int>(207));
        Assert.Equal(83.25f, missile.Get<float>(121));
        // The default of -1 is for a missing key only, as with 173 below; a stored null reads as
        // 0.
        Assert.Equal(0, missile.Get(209, -1)); // present, but null
        Assert.Equal(1, missile.Get<byte>(164));
        Assert.True(missile.Get<bool>(125));
        Assert.Equal(2, missile.Get<byte>(117));
        Assert.Equal(new Coord(Vector3.One), missile.Get<Coord>(118));
        Assert.Equal(-1, missile.Get(173, -1));
    }

    [Fact]
    public void AMessageThatIsFilledAgainAllocatesNothing()
    {
        var message = new Dictionary<byte, object?> { [207] = 4711L };
        var time = 0f;

        // time++ hands 121 the old value and 158 sees the new one: the first run writes 0 and
        // Vector3(1). That is why the last check expects time - 1 beside Vector3(time).
        void Fill()
        {
            message.Put(207, 12);
            message.Put(121, time++);
            message.Put(117, Camp.Blue);
            message.Put(158, new Vector3(time));
        }

        // This first run stays outside the measurement, as it adds the keys and may allocate;
        // after it, filling again must cost nothing.
        Fill();
        Assert.Equal(0, Garbage.Of(Fill));
        Assert.Equal([12, time - 1, Camp.Blue, new Vector3(time)], message.Values);
    }

    /// <summary>
    /// T is taken from the expected value. An enumeration is read only from its own underlying
    /// type: the byte 2 becomes Camp.Blue, but the int 2 read as Camp throws. Nor is an int widened
    /// to long.
    /// </summary>
    [Theory]
    [InlineData((long)int.MinValue, int.MinValue, null)]
    [InlineData(int.MaxValue + 1L, 0, "Can not Cast from long to int 2147483648")]
    [InlineData(255L, (byte)255, null)]
    [InlineData(-1L, (byte)0, "Can not Cast from long to byte -1")]
    [InlineData(256, (byte)0, "Can not Cast from int to byte 256")]
    [InlineData(-1, (byte)0, "Can not Cast from int to byte -1")]
    [InlineData((byte)2, Camp.Blue, null)]
    [InlineData(2, Wide.Two, null)]
    [InlineData(2, Camp.Null, "")]
    [InlineData(2, 0L, "")]
    [InlineData(2.5, 0f, "")]
    [InlineData("2", 0, "")]
    public void NumbersNarrowOnlyWhenTheyFit<T>(object stored, T expected, string? error)
    {
        var table = new Dictionary<byte, object?> { [Key] = stored };
        // An empty error text is contained in any message, so those cases check just the type of
        // the exception.
        if (error == null)
            Assert.Equal(expected, table.Get<T>(Key));
        else
            Assert.Contains(error, Assert.Throws<InvalidCastException>(() => table.Get<T>(Key)).Message);
    }

    [Fact]
    public void AnUntypedTableConvertsNothing()
    {
        var table = new Hashtable { ["turn"] = Quaternion.Identity, [1] = 5L, ["none"] = null };

        Assert.Equal(Quaternion.Identity, table.Get<Quaternion>("turn"));
        Assert.Equal(7, table.Get("missing", 7));
        // The stored 5 is a long, and unboxing it as an int fails even though it would fit.
        // SafeGet turns this failure and the null one into the default.
        Assert.Throws<InvalidCastException>(() => table.Get<int>(1));
        Assert.Throws<NullReferenceException>(() => table.Get<int>("none"));
        Assert.Equal(7, table.SafeGet(1, 7));
        Assert.Equal(7, table.SafeGet("none", 7));
    }

    /// <summary>
    /// Halves round to the even number, so 2.5 gives 2 and 3.5 gives 4. Null counts as 0 and not as
    /// the default -7. "12.0" is no whole number for GetInt, and five billion overflows an int, so
    /// both give -7 there while GetFloat reads them.
    /// </summary>
    [Theory]
    [InlineData(null, 0, 0f)]
    [InlineData(2.5f, 2, 2.5f)]
    [InlineData(3.5, 4, 3.5f)]
    [InlineData(" 12 ", 12, 12f)]
    [InlineData("12.0", -7, 12f)]
    [InlineData("1,000.5", -7, 1000.5f)]
    [InlineData(5_000_000_000L, -7, 5e9f)]
    [InlineData(true, 1, 1f)]
    [InlineData(Wide.Two, 2, 2f)]
    [InlineData(new[] { 1 }, -7, -7f)]
    public void LenientReadsTakeWhateverIsANumber(object? stored, int asInt, float asFloat)
    {
        var table = new Dictionary<string, object?> { ["a"] = stored };
        Assert.Equal(asInt, table.GetInt("a", -7));
        Assert.Equal(asFloat, table.GetFloat("a", -7));
    }

    /// <summary>
    /// Names are matched by case, so "two" falls back to the default. The default is One because
    /// None, the zero value, could not be told from a failed read.
    /// </summary>
    [Theory]
    [InlineData("Two", Wide.Two)]
    [InlineData("two", Wide.One)]
    [InlineData(2, Wide.Two)]
    [InlineData(null, Wide.One)]
    public void EnumerationsAreReadByNameOrNumber(object? stored, object expected) =>
        Assert.Equal(expected, new Dictionary<int, object?> { [1] = stored }.GetEnum(1, Wide.One));

    /// <summary>
    /// The warning comes whichever value wins; replace decides only what is kept.
    /// </summary>
    [Theory]
    [InlineData(true, "new")]
    [InlineData(false, "old")]
    public void MergingTellsOfKeysThatBothHave(bool replace, string expected)
    {
        using var log = new LogCapture();
        var table = new Dictionary<int, string> { [1] = "old" };
        table.Merge(new() { [1] = "new", [2] = "added" }, replace);

        Assert.Equal([expected, "added"], table.Values);
        Assert.Equal(["Warning: duplicate key : 1"], log.Lines);
    }
}
