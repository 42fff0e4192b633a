/*
 * Pins how room values are turned into bytes and back: a round trip over the supported types, the
 * exact bytes of one message, and the refusal of malformed input with a single exception type.
 */
using RoomProtocol;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace OrrinEngine.Tests;

public sealed class RoomValueTests
{
    [Fact]
    public void ValuesComeBackAsTheTypeThatWasSent()
    {
        object?[] values =
        [
            null, true, (byte)1, (short)-2, 3, 4L, 5f, 6.0, "sieben ✈", new Vector3(8), new byte[] { 9 }, new[] { 10 }, new[] { 11f }, new[] { "12" },
            new Table[] { new() { [1] = 13 } }, new Table { [2] = null }, new Dictionary<byte, int> { [3] = 14 }, new Dictionary<int, float> { [4] = 15 },
            new Dictionary<int, object?> { [5] = 16f }, new Dictionary<string, bool> { ["a"] = true }, new Dictionary<string, object?> { ["b"] = 17L },
        ];
        var read = (object?[])new Message(new MessageWriter().Write(MessageKind.Event, 1, 0, values)).ReadValue()!;
        Assert.Equal(values, read);
        // Equal compares collections by their content, so the types are compared separately.
        Assert.Equal(values.Select(value => value?.GetType()), read.Select(value => value?.GetType()));
    }

    /// <summary>
    /// Numbers are little-endian: 47 is 2F, 2 is 0200 and 1001 is E9030000. The table announces two
    /// entries, each with its key (CF is 207, 71 is 113), a type byte and the value. A change here
    /// would break peers that use the present format.
    /// </summary>
    [Fact]
    public void TheFramingIsPinned() => Assert.Equal(
        "032F0200" + "1202" + "CF05E9030000" + "710308",
        Convert.ToHexString(new MessageWriter().Write(MessageKind.Event, 47, 2, new Table { [207] = 1001, [113] = (byte)8 })));

    /// <summary>
    /// Each value follows the same four-byte header of an event. In the announced length, FFFFFF7F
    /// holds 28 bits in groups of seven, 268,435,455, which must be refused although no such data
    /// follows.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("0501")] // an int of one byte
    [InlineData("0000")] // bytes after the value
    [InlineData("070000C07F")] // NaN
    [InlineData("0BFFFFFF7F")] // 268 MB announced
    [InlineData("0D0100")] // null in an int array
    [InlineData("10011001100110011001100110011001100100")] // nested nine deep
    [InlineData("63")]
    public void MalformedValuesAreRefused(string hex) =>
        Assert.Throws<InvalidDataException>(() => new Message(Convert.FromHexString("03000000" + hex)).ReadValue());
}
