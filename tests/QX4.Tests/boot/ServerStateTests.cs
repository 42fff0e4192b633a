/*
 * Checks what ServerStateChecker asks of the state service, what it keeps from the reply and how
 * it treats refusals, dead connections and silence. The fixture starts a local server and points
 * the checker at it; a test then sets the reply or the URL and runs the check by stepping frames
 * until its task ends. The last test covers the scrambled texts of ResourcesData and needs no
 * request.
 */
using Newtonsoft.Json.Linq;
using Servers;
using Zarn;

namespace QX4.Tests;

public sealed class ServerStateTests : UpdateFixture
{
    static ServerStateChecker Checker => ServerStateChecker.Inst;

    [Fact]
    public void ASignedRequestBringsOrdersAddressesAndKeys()
    {
        using var log = new LogCapture();
        JToken? servers = null;
        Checker.OnServerUrlUpdate = url => servers = url;
        Server.State.Reply = _ => new { url = new { ServerList = new[] { new { id = "a" } } }, versionState = new { upgrade = true, mandatory = true, url = "u" }, assetCDN = "c", assetVersion = "v", apiKeys = new { map = "key" } };
        Check();
        Assert.Equal("a", (string?)servers!["ServerList"]![0]!["id"]);
        Assert.Equal(("c", "v", "key", null), (Checker.AssetCDN, Checker.AssetVersion, Checker.GetApiKey("map"), Checker.GetApiKey("other")));
        Assert.StartsWith("buildTarget=LinuxPlayer&version=1.0.0&versionCode=1&platform=Official&channel=official&deviceId=", Server.State.Requests.Single());
        Assert.EndsWith("&first=True&isTest=False", Server.State.Requests.Single());

        // An empty reply clears the CDN address but leaves the upgrade order of the reply before
        // it in force.
        Server.State.Reply = _ => new { };
        Check();
        Assert.True(Checker.IsVersionUpgrade(out var isMandatory, out var store) && isMandatory && store == "u");
        Assert.Null(Checker.AssetCDN);

        // Runs past the ten-second limit, so that a timeout still pending after an answer would
        // show in the log.
        Engine.StepFor(11);
        log.AssertNoErrors();
    }

    [Fact]
    public void NoAnswerIsAskedForAgainButARefusalIsNot()
    {
        using var log = new LogCapture();
        Settings.Set("server.stateKey", "wrong");
        Assert.Contains("403", Assert.Throws<HttpRequestException>(Check).Message);
        Assert.Single(log.Lines, line => line.Contains("Check Game State"));

        log.Lines.Clear();
        ServerStateChecker.URL = "http://127.0.0.1:1/state/getstate";
        Assert.Throws<HttpRequestException>(Check);
        // One attempt and the 3 repeats passed by Check make four lines; the 403 above made one.
        Assert.Equal(4, log.Lines.Count(line => line.Contains("Check Game State")));

        // With the default arguments a failure ends as a warning in the log and the task does not
        // throw.
        Run(Checker.Check());
        Assert.Contains("Warning: ConnectionError: ", log.Lines[^1]);
    }

    [Fact]
    public void ASilentServiceIsGivenUpAfterTenSecondsEvenInAPause()
    {
        // Game time almost stands still, so the limit passes only if it is counted in unscaled
        // time: open at 9.9 seconds, cancelled after 10.1.
        Time.Scale = 0.00001f;
        ServerStateChecker.URL = $"{Server.Url}/slow/1000";
        var check = Checker.Check(silence: false);
        Engine.StepFor(9.9);
        Assert.False(check.IsCompleted);
        Engine.StepFor(0.2);
        RunUntil(() => check.IsCompleted);
        Assert.True(check.IsCanceled);
    }

    [Theory]
    [InlineData("")]
    [InlineData("a key")]
    [InlineData("a key of more than two blocks, with signs: äöü 密钥")]
    public void BuiltInKeysAreScrambled(string text)
    {
        var stored = ResourcesData.Scramble(text);
        TestContent.Use(("Keys.json", $$"""{ "is": "ResourcesData", "StringData": { "a": "{{stored}}", "b": "no base 64" } }"""));
        var keys = Assets.Load<ResourcesData>("Keys").Asset!;
        // A stored text that cannot be decoded gives an empty text, while a missing key gives the
        // caller's default.
        Assert.Equal((text, "", "none"), (keys.GetString("a"), keys.GetString("b"), keys.GetString("c", "none")));
    }

    static void Check() => Run(Checker.Check(3, first: true, silence: false));

    static void Run(Task task)
    {
        RunUntil(() => task.IsCompleted);
        // The task is already complete here; GetResult rethrows its own exception type, which
        // Assert.Throws needs, where Wait would wrap it.
        task.GetAwaiter().GetResult();
    }
}
