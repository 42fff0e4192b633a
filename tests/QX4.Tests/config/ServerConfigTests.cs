/*
 * Checks how ServerConfig builds its list of servers from two sources, the address JSON of the
 * service and the "server.development" setting, and how one of them is picked for a player.
 * ServerConfig is static, so the constructor puts a known setting and an empty service list in
 * place before each case. A test then replaces the list through Set and reads ServerUrls, the
 * derived URLs or SelectedServer. The server choice runs as a task that the test drives by
 * stepping the engine.
 */
using Newtonsoft.Json.Linq;
using Zarn;
using Zarn.GameFramework;
using Zarn.Varnel;

namespace QX4.Tests;

public class ServerConfigTests
{
    public ServerConfigTests()
    {
        Engine.Reset();
        // The setting must be in place before Set, since the developers' servers are merged in
        // while the address list is read.
        Settings.Set("server.development", "mine=http://127.0.0.1:8080/index, other=10.0.0.7:90");
        Set("""{ "serverlist": [] }""");
    }

    static void Set(string addresses) => ServerConfig.SetServerAddress(JToken.Parse(addresses));

    [Fact]
    public void TheServiceListsTheServersBesideThoseOfDevelopers()
    {
        // The id "a" comes twice: the later entry wins but keeps the first one's place. "mine" is
        // in both sources and the developer's entry wins, as its name below shows. The list's own
        // key is matched in any case.
        Set("""
            {
              "chat": "chat.example:90",
              "SERVERLIST": [
                { "id": "a", "url": "https://old.example/index.php" },
                { "id": "mine", "url": "https://listed.example" },
                { "id": "a", "name": "Alpha", "url": "https://a.example/index.php", "reverseProxy": { "/x": "/y" } }
              ]
            }
            """);
        Assert.Equal(["a", "mine", "other"], ServerConfig.ServerUrls.Keys);
        Assert.Equal(["Alpha", "mine 测试服 ", "other 测试服 "], ServerConfig.ServerUrls.Values.Select(server => $"{server}"));
        Assert.True(ServerConfig.TryGetExtraServerAddress("chat", out var chat));
        Assert.Equal("tcp://chat.example:90/", chat);
        // An unknown id is answered with server "a", the first in the list, whose proxy map holds
        // /x.
        Assert.Equal("/y", ServerConfig.GetServerAddress("unknown")!.GetReverseProxyUrl("/x"));

        GameConfig.ServerId = "a";
        // The URL ends with the app id, which differs between builds, so its length is cut off
        // before comparing. The page replaces index.php in the server's address.
        Assert.Equal("https://a.example/redirect.php?type=rate&platform=Official&channelId=official&identifier=", ServerConfig.RateUrl[..^Host.AppId.Length]);
        Assert.Equal("https://a.example/Promotion.php?channelId=official&p=a%26b%20%23", ServerConfig.GetPromotionUrl("a&b #"));

        Set("""{ "ServerList": [] }""");
        // The second empty list matters: by then "a" is no longer in the list being replaced, and
        // it must still survive as the selected server.
        Set("""{ "ServerList": [] }""");
        Assert.Equal("https://a.example/index.php", ServerConfig.ServerAddress); // the player's battle goes on there
        Assert.True(ServerConfig.IsGameServer(ServerConfig.ServerAddress));
    }

    [Fact]
    public void AMistakeInTheDevelopersListCostsOnlyItsEntry()
    {
        // The bad address, the entry without "=" and the empty one after the last comma are
        // dropped one by one. Of the two entries named "two" the later stays, and an address
        // without a scheme becomes tcp.
        Settings.Set("server.development", "mine=http://a b, two=10.0.0.1:1, two=10.0.0.2:2, nonsense,");
        Set("""{ "ServerList": [{ "id": "a", "url": "https://a.example" }] }""");
        Assert.Equal(["https://a.example/", "tcp://10.0.0.2:2/"], ServerConfig.ServerUrls.Values.Select(server => server.Uri.AbsoluteUri));
    }

    [Theory]
    [InlineData("""{ "ServerList": [{ "id": "new" }] }""")]
    [InlineData("""{ "ServerList": "none" }""")]
    [InlineData("""{ "ServerList": [{ "id": "new", "url": "http://a b" }] }""")]
    public void ABrokenListLeavesTheOldOne(string addresses)
    {
        // The new list must be read completely before it replaces the old one; filling it in place
        // would leave it half changed when an entry throws.
        Assert.ThrowsAny<Exception>(() => ServerConfig.SetServerAddress(JToken.Parse(addresses)));
        Assert.Equal(["mine", "other"], ServerConfig.ServerUrls.Keys);
    }

    [Theory]
    [InlineData("", "near")]
    [InlineData("far", "far")]
    [InlineData("far near", "near")]
    public void ANewPlayerGetsTheServerWithTheirRoleOrTheNearest(string roles, string expected)
    {
        Set("""
            {
              "ServerList": [
                { "id": "far", "url": "a.example", "pingAddress": "host.invalid" },
                { "id": "near", "url": "b.example", "pingAddress": "127.0.0.1" }
              ]
            }
            """);
        // An empty text splits into one empty server id, which matches no server, so that case is
        // decided by distance alone. With roles on both servers, the nearer of the two is taken;
        // "host.invalid" cannot be resolved and so cannot win.
        VarnelAccountMgr.SetLoginResult(new() { RoleInfos = [.. roles.Split(' ').Select(server => new RoleInfo { ServerId = server })] }, null);
        var choice = ServerConfig.CheckServer();
        // The task is polled for at least ten seconds while the engine steps. It is not awaited,
        // so a timeout or an exception inside it shows up only as a wrong SelectedServer below.
        for (var i = 0; i < 1000 && !choice.IsCompleted; i++)
        {
            Thread.Sleep(10);
            Engine.Step();
        }

        Assert.Equal(expected, ServerConfig.SelectedServer);
    }
}
