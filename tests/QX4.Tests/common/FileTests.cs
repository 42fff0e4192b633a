/*
 * Covers reading and writing of small data: delimited tables, property lines, JSON layout, text
 * and binary files, and digests. The file tests work through LocalFiles paths, and the constructor
 * resets the engine before each test. Failures of the file helpers are expected as return values,
 * with a log line where one is checked, whereas a malformed property line throws.
 */
using Zarn;

namespace QX4.Tests;

public class FileTests
{
    public FileTests() => Engine.Reset();

    /// <summary>
    /// Rows are joined by "/" and fields by "|". CRLF is one break, and a final break adds no row.
    /// An empty last field survives before a line break or when quoted, but "a," at the end of the
    /// text yields only "a". An open quote runs to the end.
    /// </summary>
    [Theory]
    [InlineData("a,b\r\nc", "a|b/c")]
    [InlineData("\"x,\"\"y\"\"\nz\",2\n", "x,\"y\"\nz|2")]
    [InlineData("a,\n\nb\r", "a|//b")]
    [InlineData("a,\"open", "a|open")]
    [InlineData("a,", "a")]
    [InlineData("a,\"\"", "a|")]
    [InlineData("", "")]
    public void TablesAreReadFromText(string text, string expected) =>
        Assert.Equal(expected, string.Join('/', FileParser.ParseCSV(text).Select(row => string.Join('|', row))));

    [Fact]
    public void PropertiesAreReadFromLines()
    {
        // Only the first "=" separates, so the value keeps its own: "key = a=b" becomes key and
        // "a=b" after trimming. Comment and blank lines are passed over.
        LocalFiles.WriteText("a.properties", "# comment\n\n key = a=b \n");
        Assert.Equal([new("key", "a=b")], FileParser.ParseProperty(LocalFiles.PathOf("a.properties")));
        LocalFiles.WriteText("a.properties", "nothing");
        Assert.Throws<FormatException>(() => FileParser.ParseProperty(LocalFiles.PathOf("a.properties")));
    }

    [Fact]
    public void JsonIsSpreadOverLines()
    {
        // Set before formatting because the expected text contains bare \n breaks. The comma,
        // escaped quote and brace inside the string must not cause a new line.
        JsonHelper.LineEnding = "LF";
        Assert.Equal("{\n    \"a\": [\n        1,\n        2\n    ],\n    \"b\": \"x,\\\"{y\"\n}", JsonHelper.FormatJson("""{"a":[1,2],"b":"x,\"{y"}"""));
    }

    [Fact]
    public void TextsAreFoundWithoutTheirEnding()
    {
        // Two files differ only by their ending, the second addressed by full path. The lookup
        // that ignores endings must pick a.json although a file named exactly "a" exists. For a
        // missing file it returns null, the plain read an empty string.
        Assert.True(TextFileHelper.SaveTextToFile("config/a", "plain"));
        Assert.True(TextFileHelper.SaveTextToFile(LocalFiles.PathOf("config/a.json"), "json"));
        Assert.True(TextFileHelper.AppendTextToFile("config/a.json", "!"));
        Assert.Equal("json!", TextFileHelper.ReadTextFromFileIgnoreSuffix("config/a"));
        Assert.Equal("plain", TextFileHelper.ReadTextFromFile("config/a"));
        Assert.Null(TextFileHelper.ReadTextFromFileIgnoreSuffix("config/b"));
        Assert.Equal("", TextFileHelper.ReadTextFromFile("config/b"));
    }

    [Fact]
    public void NoTextLeavesTheDataFolder()
    {
        using var log = new LogCapture();
        Assert.False(TextFileHelper.SaveTextToFile("../outside", "x"));
        Assert.Equal("Error: SaveTextToFile ERROR:../outside", log.Lines[^1]);
        // An absolute path outside the data folder reads as null, unlike a missing file inside it,
        // which reads as "".
        Assert.Null(TextFileHelper.ReadTextFromFile("/etc/hostname"));
    }

    [Fact]
    public void DataIsSavedWhereItIsFound()
    {
        Assert.Null(PersistentDataUtils.GetPersistentFile("film/a.bin"));
        Assert.True(PersistentDataUtils.SaveData("film/a.bin", [1]));
        // Saving again must replace the bytes, not append to them.
        Assert.True(PersistentDataUtils.SaveData("film/a.bin", [2]));
        Assert.Equal([2], File.ReadAllBytes(PersistentDataUtils.GetPersistentFile("film/a.bin")!));

        using var log = new LogCapture();
        // A directory of that name makes writing the file fail, which forces the warning.
        Directory.CreateDirectory(LocalFiles.PathOf("taken"));
        Assert.False(PersistentDataUtils.SaveData("taken", [1]));
        Assert.Equal("Warning: couldn't save data to any persistent data path", log.Lines[^1]);
    }

    [Fact]
    public void DigestsHaveTheirUsualForms()
    {
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", EncryptUtils.Md5("abc"));
        // The short form is the middle of the full digest: skip 8 characters, take 16.
        Assert.Equal("3cd24fb0d6963f7d", EncryptUtils.Md516L("abc"));
        Assert.Equal("A9993E364706816ABA3E25717850C26C9CD0D89D", EncryptUtils.Sha1("abc"));
        Assert.Equal("", FileHashUtils.MD5File(LocalFiles.PathOf("missing")));
        // "101" is too short for a byte, so the leftover digits are dropped.
        Assert.Equal([5, 255], ConvertHelper.BinStringByteArray(ConvertHelper.ByteArrayToBinString([5, 255]) + "101"));
    }
}
