/*
 * Checks what the log writes: secrets masked, control characters replaced, the level obeyed and
 * the file created. Log.Written is a static event, and the constructor subscribes Add to it so
 * that the written lines gather in a list. Dispose must unsubscribe, or later tests would still
 * feed the lists of earlier ones.
 */
using Newtonsoft.Json.Linq;

namespace OrrinEngine.Tests;

public sealed class LogTests : IDisposable
{
    readonly List<string> lines = [];

    public LogTests()
    {
        Engine.Reset();
        Log.Written += Add;
    }

    public void Dispose() => Log.Written -= Add;

    [Fact]
    public void LoggedObjectsLoseTheirSecrets()
    {
        // The secret sits in four kinds of places: a property with a telling name, one marked by
        // an attribute, a dictionary key and nested JSON. The harmless values beside them must
        // survive.
        var login = new Login { Account = "ann", SessionToken = "s3cret", Data = "s3cret", Extra = { ["userToken"] = "s3cret", ["region"] = "EU" } };

        Log.Logger.Information("Login {@Login} {@Reply} of {Game}", login, JObject.Parse("""{"sign":"s3cret","items":[{"session":"s3cret","id":4}]}"""), "QX4");

        var line = Assert.Single(lines);
        Assert.DoesNotContain("s3cret", line);
        // Spaces are removed so that the formatting of the objects does not matter; the one in "of
        // QX4" is put back because it belongs to the message.
        Assert.All(["ann", "EU", "\"id\":4", "of QX4"], part => Assert.Contains(part, line.Replace(" ", "").Replace("ofQX4", "of QX4")));
    }

    /// <summary>
    /// An escaped quote does not end a value, a query value ends at the next &amp;, and a list is
    /// masked as a whole. "design" merely contains "sign" and stays, as does "Sign:" in an ordinary
    /// sentence.
    /// </summary>
    [Theory]
    [InlineData("""{"code":0,"data":{"sessionToken":"a\"b","name":"ann"}}""", """{"code":0,"data":{"sessionToken":***,"name":"ann"}}""")]
    [InlineData("""Result "{\"sign\":\"abc\",\"n\":1}" end""", """Result "{\"sign\":***,\"n\":1}" end""")]
    [InlineData("https://a.b/c?sign=abc&x=1", "https://a.b/c?sign=***&x=1")]
    [InlineData("""{"apiKeys":["a","b"],"design":"x"}""", """{"apiKeys":***,"design":"x"}""")]
    [InlineData("Sign: the plane session starts", "Sign: the plane session starts")]
    public void TextsLoseThemToo(string message, string written)
    {
        Log.Info(message);
        Assert.Equal([written], lines);
    }

    [Fact]
    public void TextsFromOthersGiveTheTerminalNoCommands()
    {
        // Escape and its one-character form U+009B start terminal commands, so both become
        // question marks. Line breaks and tabs are kept.
        Log.Info("Tom\u001b[2J\u009b2J\n\thas left.");
        Assert.Equal(["Tom?[2J?2J\n\thas left."], lines);
    }

    [Fact]
    public void TheLevelDecidesWhatIsWritten()
    {
        // Debug is dropped until the level is lowered, and the change takes effect at once, in
        // both directions.
        Log.Logger.Debug("dropped");
        Log.MinimumLevel = LogLevel.Debug;
        Log.Logger.Debug("kept");
        Log.MinimumLevel = LogLevel.Error;
        Log.Warning("dropped");
        Assert.Equal(["kept"], lines);
    }

    [Fact]
    public void TheFileLiesInTheDataFolder()
    {
        Log.OpenFile();
        Log.Error("Engine on fire");
        Engine.Reset();

        var logs = Directory.GetFiles(Path.GetDirectoryName(Host.DataFolder)!, "*.log", SearchOption.AllDirectories);
        // Other logs may lie in the same folders, so one file that holds both the level and the
        // message is enough.
        Assert.Contains(logs, path => File.ReadAllText(path).Contains("ERR") && File.ReadAllText(path).Contains("Engine on fire"));
    }

    void Add(LogLevel level, string line) => lines.Add(line);

    sealed class Login
    {
        public string Account = "";
        public Dictionary<string, string> Extra { get; } = [];
        public string SessionToken { get; set; } = "";
        /// <summary>
        /// The name Data gives nothing away, so the attribute is what keeps it out.
        /// </summary>
        [NotLogged] public string Data { get; set; } = "";
    }
}
