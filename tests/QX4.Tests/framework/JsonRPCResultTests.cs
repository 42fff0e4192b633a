/*
 * Checks how a server's JSON reply becomes a code, a message and a success flag, and when a
 * JsonProfile loads its text again. JsonRPCResult does not throw on bad input; it turns it into an
 * error code of its own. Both classes remember something, the first code read and the last text
 * loaded, and the tests fix when that memory is used.
 */
using Zarn;

namespace QX4.Tests;

public class JsonRPCResultTests
{
    /// <summary>
    /// A missing, null or fractional code reads as 0 and therefore as success. Text that is not a
    /// complete JSON object, an array included, gives 400, and the raw text is kept either way.
    /// </summary>
    [Theory]
    [InlineData("""{"code": 1001, "errorMsg": "full"}""", 1001, "full")]
    [InlineData("""{"code": " 7 "}""", 7, null)]
    [InlineData("""{"code": 2.5}""", 0, null)]
    [InlineData("""{"code": null, "errorMsg": null}""", 0, null)]
    [InlineData("{}", 0, null)]
    [InlineData("[1]", 400, "parse json error")]
    [InlineData("""{"code": 0""", 400, "parse json error")]
    [InlineData("", 400, "parse json error")]
    public void AReplyTellsWhetherItWentWell(string json, int code, string? message)
    {
        var reply = new JsonRPCResult(json);
        Assert.Equal((code, code == 0, message, json), (reply.Code, reply.Success, reply.ErrorMsg, reply.RawData));
    }

    [Fact]
    public void TheCodeIsReadOnce()
    {
        var reply = new JsonRPCResult(5, "busy");
        Assert.Equal(5, reply.Code);
        // Code was read above and is remembered, so this write changes only what ToString prints.
        reply["code"] = 6;
        Assert.Equal(5, reply.Code);
        Assert.Equal("""{"code":6,"errorMsg":"busy"}""", reply.ToString());
    }

    [Fact]
    public void AProfileLoadsChangedTextsOnly()
    {
        var profile = new Profile();
        profile.LoadProfile("a");
        profile.LoadProfile("a");
        profile.SetDirty();
        profile.LoadProfile("a");
        profile.LoadProfile("b");
        // Of the four loads the second is skipped as unchanged, and SetDirty lets the same text
        // through once more: a, a, b.
        Assert.Equal("aab", profile.Loaded);
    }

    sealed class Profile : JsonProfile
    {
        public string Loaded = "";

        protected override void Load(string jsonContent) => Loaded += jsonContent;
    }
}
