using System.Collections.Concurrent;
using Servers;
using Zarn;

namespace QX4.Tests.LuaBridge;

public sealed class RemoteConsoleTests : IDisposable
{
    readonly WebServer server = Task.Run(() => WebServer.Start()).Result;
    readonly BlockingCollection<string> received = [];

    public RemoteConsoleTests()
    {
        Engine.Reset();
        Host.IsDevelopmentBuild = true;
        Settings.Set("console.address", server.ConsoleUrl);
        Settings.Set("lua.outside", "true");
        server.Console.Received += received.Add;
    }

    public void Dispose()
    {
        Engine.Reset();
        Task.Run(() => server.DisposeAsync().AsTask()).Wait();
    }

    [Theory]
    [InlineData("return 1, 'a', nil, true", "1\na\n\nTrue\n")]
    [InlineData("answer = 42", "")]
    [InlineData("return answer", "\n")]
    [InlineData("return +", "chunk:1: unexpected symbol")]
    public void ScriptsRunInTheGameAndAreAnswered(string script, string result)
    {
        _ = LunoEnvManager.Inst.Env;
        Start();
        Assert.StartsWith("""{"cmd":"OrrinClientLogin","data":{"deviceName":""", Next());
        Tell(console => console.Run(script));
        var answer = (Dictionary<string, object?>)Json.Parse(Next())!;
        Assert.Equal(("LuaResult", 1L), (answer["cmd"], answer["toId"]));
        Assert.Contains($"_qx4(1.0.0):{result}", ((string)answer["result"]!).Replace("[string \"chunk\"]", "chunk"));
    }

    [Fact]
    public void ALostConnectionIsMadeAgain()
    {
        var client = Start(interval: 50);
        Next();
        server.Console.Drop();
        Assert.StartsWith("""{"cmd":"OrrinClientLogin""", Next());

        // what is no request gets no answer
        foreach (var message in (string[])["""{"cmd":"exec-lua","mId":7.5,"script":""}""", """{"cmd":"dance"}""", "[]", "x"]) Tell(console => console.Send(message));
        Tell(console => console.Run("return 1"));
        Assert.EndsWith(""":LunoEnvManager Not Exist"}""", Next());
        Assert.InRange(client.MsgIntervalTime, 0, 2);
    }

    [Theory]
    [InlineData("lua.outside", "false")]
    [InlineData("console.address", "")]
    [InlineData("console.address", "ws://console.example:99")]
    public void NothingConnectsUnlessSettingsAllowIt(string setting, string value)
    {
        Settings.Set(setting, value);
        var client = Start();
        Engine.Step();
        Assert.Equal(WebSocketState.Closed, client.WebSocketState);
    }

    [Fact]
    public void PlayersMustHaveAgreedFirst()
    {
        Host.IsDevelopmentBuild = false;
        var client = Start();
        Engine.Step();
        Assert.Equal(WebSocketState.Closed, client.WebSocketState);

        UserAgreementMgr.IsUserAgreed = true;
        Engine.Step();
        Next();
        Assert.True(client.Connected);
    }

    static ZarnDebugClient Start(double interval = 5000)
    {
        var client = new WorldObject("Console").AddComponent<ZarnDebugClient>();
        client.heartbeatInterval = client.reconnectInterval = interval;
        Engine.Step();
        return client;
    }

    void Tell(Func<ConsoleServer, Task> action) => Task.Run(() => action(server.Console)).Wait();

    /// <summary>The next message, while the game goes on.</summary>
    string Next()
    {
        for (var tries = 0; tries < 500; tries++)
        {
            if (received.TryTake(out var message, 10)) return message;
            Engine.Step();
        }

        throw new TimeoutException("The game said nothing.");
    }
}
