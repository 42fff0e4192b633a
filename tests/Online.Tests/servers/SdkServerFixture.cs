/*
 * Gives each test a running SDK server, a device to talk to it and helpers that check its replies.
 * xUnit awaits InitializeAsync before a test and DisposeAsync after it. Start sets Server, Web and
 * Desk, and Restart replaces all three, so a test must not go on using the old ones. The clock
 * outlives a restart, and time that has passed stays passed.
 */
using System.Text.Json.Nodes;
using Servers;
using Servers.Sdk;

namespace QX4.Tests.StandIns;

/// <summary>A server of its own for each test, with a clock that stands still. A test fails if it leaves a complaint.</summary>
public abstract class SdkServerFixture : IAsyncLifetime
{
    /// <summary>
    /// The umlauts, the space and the plus sign in the password show up any step that encodes text
    /// wrongly.
    /// </summary>
    protected const string Email = "ada@example.org", Phone = "(86)13800000000", Password = "päss wörd+1", NoExtra = "{}";

    readonly StillClock clock = new();

    protected WebServer Web { get; private set; } = null!;

    protected SdkServer Server { get; private set; } = null!;

    protected SdkPuppet Desk { get; private set; } = null!;

    protected string Url => Web.Url;

    protected string LastCode => Server.Outbox.Last().Code;

    public Task InitializeAsync() => Start(null);

    public async Task DisposeAsync()
    {
        // The web server stops first, so that its requests are over when the complaints are read.
        await Web.DisposeAsync();
        Assert.Empty(Server.Complaints);
    }

    protected async Task Restart(string folder)
    {
        // This also fails the test if the first run left a complaint, which would be lost with the
        // old server.
        await DisposeAsync();
        await Start(folder);
    }

    protected SdkPuppet Device(string name) => new(Web.Url, Server.Keys, name);

    protected void Pass(TimeSpan time) => clock.Now += time;

    /// <summary>Sends a verb that must succeed, and returns its data.</summary>
    protected async Task<JsonNode> Ok(string verb, params string[] values)
    {
        var reply = await Desk.Send(verb, values);
        Assert.True((int)reply["code"]! == 0, $"{verb}: {reply["msg"]}");
        return reply["data"]!;
    }

    protected async Task Refused(ErrorCode code, string verb, params string[] values) =>
        Assert.Equal(code, (ErrorCode)(int)(await Desk.Send(verb, values))["code"]!);

    protected async Task<JsonNode> Register(string email = Email)
    {
        await Ok("requestemailverifycodewithspecialemail", email);
        return await Ok("registerwithemail", email, LastCode, Desk.Encrypt(Password), NoExtra);
    }

    /// <summary>The values of a "createorder" that the game server has signed.</summary>
    protected string[] SignedOrder(JsonNode login, string price, string currency = "CNY", string couponId = "0")
    {
        // The values stand in the order of the verb's field names, without the signature, which is
        // added as the last one.
        string[] values = [$"{login["sessionToken"]}", "gems60", "0", "60 gems", price, currency, couponId, $"{login["roleId"]}", "Ada", "", "official", "1.0", "AliPay", "local", "", "", "http://127.0.0.1/deliver", "ext"];
        var names = SdkServer.Verbs["iap/createorder"].FieldNames;
        // The signer asks for fields by name, and the position of the name finds the value: the
        // fifth name gives the price. An unknown name has the position -1 and throws.
        return [.. values, Server.Keys.SignOrder(name => values[Array.IndexOf(names, name)])];
    }

    async Task Start(string? folder)
    {
        Server = new(folder) { Time = clock };
        Web = await WebServer.Start(sdk: Server);
        // The device needs the address of the web server and the keys of the SDK server, so it is
        // made last.
        Desk = Device("desk");
        Desk.Headers["channel"] = "official";
        Desk.Headers["payWay"] = "AliPay";
    }

    sealed class StillClock : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2030, 6, 1, 0, 0, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
