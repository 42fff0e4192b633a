/*
 * Tests the game server's JSON calls over HTTP: making a player, rewarding an advertisement,
 * selling an item and refusing bad calls. Logins come from the SDK server of the fixture, whose
 * user token goes along as a header. Call packs a method with its arguments, and Post sends it. A
 * purchase crosses both servers: the game server signs it, the SDK server makes and verifies the
 * order, and the notification it returns is posted on to have the diamonds delivered.
 */
using System.Text.Json.Nodes;
using Servers;
using Servers.Game;
using Servers.Sdk;

namespace QX4.Tests.StandIns;

public class GameServerTests : SdkServerFixture
{
    [Fact]
    public async Task TheFirstCallMakesThePlayerAndAnAdvertisementRewardsHim()
    {
        var login = await Register();
        var profile = await Call(login, "UpdateUserProfile");
        Assert.Equal((0, $"{login["roleId"]}"), ((int)profile["code"]!, $"{profile["UserProfile"]!["id"]}"));

        var rewarded = await Call(login, "ReceiveVideoAdReward", "huawei");
        Assert.Equal(2, (int)rewarded["UserProfile"]!["Diamond"]!);
        // The number in a reply has to grow from one call to the next.
        Assert.True((long)rewarded["_sn"]! > (long)profile["_sn"]!);
    }

    [Fact]
    public async Task ASignedOrderIsDeliveredOnce()
    {
        var login = await Register();
        var signed = await Call(login, "IAPLogic:GetOrderSign", "local", "huawei", "gems60", 0, "60 gems", "Huawei", 990000, "USD", 0, null);
        // The price goes in as millionths and comes back as a decimal: 990000 / 1000000 = 0.99.
        Assert.Equal(("0.99", 5), ($"{signed["price"]}", (int)signed["payWay"]!));
        signed["payWayString"] = "Huawei";
        var names = SdkServer.Verbs["iap/createorder"].FieldNames;
        signed["sessionToken"] = $"{login["sessionToken"]}";
        // The verb takes its values by position, so they are picked from the signed reply in the
        // order of the field names. A name that the reply lacks becomes an empty string.
        var order = await Ok("createorder", [.. names.Select(name => $"{signed[name]}")]);
        var number = $"{order["orderNo"]}";
        var paid = await Ok("verifysdkpaydata", Server.Keys.PayResult(number), number);
        // The same notification is posted twice. Both are answered with success, but only one is
        // paid out: 60 diamonds, not 120.
        foreach (var _ in (int[])[1, 2]) Assert.Equal(0, (int)(await Post($"{paid[0]!["notifyUrl"]}", $"{paid[0]!["jsonContent"]}"))["code"]!);
        Assert.Equal(60, Server.With(world => world.Players.Single().Diamond));
    }

    [Theory]
    [InlineData("""{"method":"ReceiveVideoAdReward","params":[1],"id":0}""", true)]
    [InlineData("""{"method":"UpdateUserProfile","id":0}""", true)]
    [InlineData("""{"method":"IAPLogic:GetOrderSign","params":["local","huawei","gems60",0,"","Huawei",1,"USD",0,null],"id":0}""", true)]
    [InlineData("""{"method":"Nothing","params":[],"id":0}""", true)]
    [InlineData("""{"method":"UpdateUserProfile","params":[],"id":0}""", false)]
    public async Task AWrongCallOrAForgedTokenIsRefused(string body, bool isSignedIn)
    {
        var login = await Register();
        // The first four bodies are wrong calls with a good token. The last is a correct call
        // whose token has one letter too many.
        var reply = await Post(Address, body, isSignedIn ? $"{login["userToken"]}" : $"{login["userToken"]}x");
        Assert.True((int)reply["code"]! < 0);
        Assert.Empty(Server.With(world => world.Players.Where(player => player.Diamond > 0)));
        Assert.Single(Server.Complaints);
        // The complaint was expected. Left in place, it would fail the test when the fixture is
        // disposed.
        Server.Complaints.Clear();
    }

    string Address => Url + GameServer.Path;

    Task<JsonNode> Call(JsonNode login, string method, params object?[] arguments) =>
        Post(Address, new JsonObject { ["method"] = method, ["params"] = new JsonArray([.. arguments.Select(value => JsonValue.Create(value))]), ["id"] = 0 }.ToJsonString(), $"{login["userToken"]}");

    static async Task<JsonNode> Post(string url, string body, string token = "")
    {
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        foreach (var (name, value) in new Dictionary<string, string> { ["Version"] = "1.0", ["Channel"] = "huawei", ["Platform"] = "China", ["Cfgversion"] = "1", ["DeviceId"] = "desk", ["AccessToken"] = token })
            http.DefaultRequestHeaders.Add(name, value);
        using var reply = await http.PostAsync(url, new StringContent(body));
        // A refusal also arrives with a successful HTTP status and shows only in the negative code
        // of the body, so any other status is an error of the test.
        return JsonNode.Parse(await reply.EnsureSuccessStatusCode().Content.ReadAsStringAsync())!;
    }
}
