/*
 * Runs the JSON-RPC client against the web server of the fixture and checks what goes out and what
 * becomes of the reply. Select names the server for a request; the request is then started through
 * AsyncJsonRPC, Client or a Lua script and awaited with Finish or Until. The tests that call
 * StartScripts also look at Lua globals and at whether the page input is free again.
 */
using Zarn;
using Zarn.GameFramework;

namespace QX4.Tests.Online;

public sealed class GameServerClientTests : WebFixture
{
    static LuaEnv Env => LunoEnvManager.Inst.Env;

    [Fact]
    public void ARequestCarriesItsIdArgumentsAndToken()
    {
        Identifys.SetUserToken("secret-token", "1");
        AsyncJsonRPC.ShowLog = true;
        Select("echo?code=12");
        // The ids of a test count up from 0, so no request may come before this one; the next call
        // gets 1.
        var first = Finish(AsyncJsonRPC.RequestLua("MailLogic:SyncMail"));
        Assert.Equal((12, 0), (first.Code, first.Id));
        Assert.EndsWith("""{"method":"MailLogic:SyncMail","params":[],"id":0}""", first.Text);
        foreach (var header in (string[])["AccessToken: secret-token", "Cfgversion: 1", $"DeviceId: {Host.DeviceId}", "Content-Type: application/json"])
            Assert.Contains($"\n{header}\n", first.Text);

        AsyncJsonRPC.ShowLog = false;
        // A code that is no number must read as 0 and not fail the call.
        Select("echo?code=many");
        // The enum argument is expected by its name, "Gm", not by its number.
        var second = Finish(AsyncJsonRPC.RequestLua("A:B", 1, "x", AccessLevel.Gm));
        Assert.Equal(0, second.Code);
        Assert.EndsWith("""{"method":"A:B","params":[1,"x","Gm"],"id":1}""", second.Text);
    }

    [Fact]
    public void AnotherHostDoesNotGetTheToken()
    {
        Identifys.SetUserToken("secret-token", "1");
        // The selected server and the host of the request differ here. The header is still sent,
        // but empty.
        Select("http://game.example/index");
        Assert.Contains("AccessToken: \n", Finish(AsyncJsonRPC.RequestWithFourParams(Url + "/echo", new("A:B", []))).Text);
    }

    [Theory]
    [InlineData("status/503", 503, "This is 503.")]
    [InlineData(Nowhere, 400, "refused")]
    [InlineData("http://game.example/index", 400, "https")]
    [InlineData("text?text=garbage", 400, "parse json error")]
    public void AFailureOpensTheDisconnectPageAndFreesTheInput(string address, int code, string message)
    {
        StartScripts();
        Select(address);
        var result = Finish(Client.Request("A:B"));
        Assert.Equal((code, code), (result.Code, Env.Get<int>("shown")));
        Assert.Contains(message, result.ErrorMsg);
        Assert.True(PageHelperProxy.InputEnabled);
    }

    [Fact]
    public void ACallWithoutAServerFreesTheInput()
    {
        StartScripts();
        // Nothing is selected, so the look-up of the server throws before any reply can free the
        // input.
        Assert.Throws<KeyNotFoundException>(() => Finish(Client.Request("A:B")));
        Assert.True(PageHelperProxy.InputEnabled);
    }

    [Fact]
    public void TheProfileHasTheReplyBeforeAScriptContinues()
    {
        Identifys.SetUserToken("token", "1");
        StartScripts();
        AsyncJsonRPC.ShowLog = true;
        Select(Replying("""{"UserProfile":{"Level":12},"sign":"sec\u0072et"}"""));
        // The callback copies the level out of the Lua profile, so 12 proves that the reply was
        // merged before the callback ran.
        Env.Run("CS.Zarn.Client.RequestLua('A:B', 1, 'x'):OnLuaRequestSuccess(function() level = UserProfile.Level end)");
        Assert.False(PageHelperProxy.InputEnabled);
        Until(() => Env.Get<int>("level") != 0);
        Assert.Equal((12, 0), (Env.Get<int>("level"), Env.Get<int>("shown")));
        Assert.DoesNotContain(@"sec\u0072et", Logged);
    }

    [Fact]
    public void ASilentServerTimesOutOnGameTime()
    {
        Select("slow/600");
        var call = AsyncJsonRPC.Request("A:B");
        Engine.StepFor(29);
        Assert.False(call.IsCompleted);
        // Still open after 29 seconds and over after 31: the limit lies between the two, and game
        // time alone moves it.
        Engine.StepFor(2);
        Assert.Equal(400, Finish(call).Code);
    }

    void Select(string address)
    {
        // A relative address such as "echo?code=12" is resolved against Url, while an absolute one
        // replaces it altogether.
        ServerConfig.ServerUrls["a"] = new ServerUrl("a", new Uri(new Uri(Url), address).AbsoluteUri, isTest: false);
        GameConfig.ServerId = "a";
    }
}
