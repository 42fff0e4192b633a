/*
 * Checks the I18N text table: looking up and formatting texts, and loading them from JSON or from
 * the binary format. The two formats differ in effect, as a binary file replaces the whole table
 * while a JSON text is merged into it. The tests share one helper that writes binary data with a
 * freely chosen entry count, which lets them produce damaged files as well.
 */
using System.Text;

namespace QX4.Tests;

public class LanguageTableTests
{
    readonly I18N table = new();

    [Fact]
    public void TextsTakeArgumentsAndMissingOnesShowTheirKey()
    {
        // The JSON text yields a backslash and an n, not a line break. GetValue turns them into
        // one only when an argument array is passed, even an empty one; without it the stored text
        // comes back untouched.
        table.LoadLanguage("""{ "kills": "{0} of {1}\\nshot down", "blank": "   " }""");
        Assert.Equal("3 of 5\nshot down", table.GetValue("kills", 3, 5));
        Assert.Equal("{0} of {1}\\nshot down", table.GetValue("kills"));
        Assert.Equal("{0} of {1}\nshot down", table.GetValue("kills", []));
        // A missing key is itself used as the format, so "lost {0}" still takes its argument.
        Assert.Equal("lost 4", table.GetValue("lost {0}", 4));
        Assert.Equal("", table.GetValue(null, 4));
        // A blank text counts as not found, yet the out value still holds it.
        Assert.False(table.TryGetValue("blank", out var blank));
        Assert.Equal("   ", blank);
    }

    [Fact]
    public void ABinaryFileReplacesAllAndAJsonTextAdds()
    {
        table.AddKV("old", "x");
        // The count says 2, so the third pair is never read. Sixty of these characters take 180
        // bytes in UTF-8, which needs a length prefix of two bytes.
        table.LoadLanguage(Binary(2, "a", "1", "长", new string('长', 60), "left", "out"));
        Assert.Equal(["a", "长"], table.AllKeys);
        Assert.Equal(60, table.GetValue("长").Length);

        table.LoadLanguage("""{ "a": "2" }""");
        // The JSON text "null" is accepted and changes nothing.
        table.LoadLanguage("null");
        Assert.Equal("2", table.GetValue("a"));
        Assert.Equal(2, table.AllKeys.Count);
    }

    [Fact]
    public void ADamagedBinaryFileFails()
    {
        table.AddKV("old", "x");
        // A negative count must be refused before the table is emptied, so "old" survives.
        Assert.ThrowsAny<ArgumentException>(() => table.LoadLanguage(Binary(-1)));
        Assert.True(table.ContainsKey("old"));
        // A count that is too high fails only at the end of the data. By then the old texts are
        // gone and the entries read so far remain.
        Assert.ThrowsAny<IOException>(() => table.LoadLanguage(Binary(int.MaxValue, "a", "1")));
        Assert.Equal(["a"], table.AllKeys);
    }

    /// <summary>
    /// The format is an int count followed by key and text in turn, each with its length in front.
    /// The count is not checked against the texts, so callers can make it wrong on purpose.
    /// </summary>
    static byte[] Binary(int count, params string[] texts)
    {
        var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream, Encoding.UTF8);
        writer.Write(count);
        foreach (var text in texts) writer.Write(text);
        return stream.ToArray();
    }
}
