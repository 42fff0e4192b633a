using System.Text.Json;
using System.Text.Json.Nodes;
using Servers.Sdk;

namespace Servers.Game;

/// <summary>The player's profile, advertisements and the signature for the realtime server.</summary>
static class PlayerMethods
{
    const int VideoAdDiamonds = 2;
    const int SignatureSeconds = 3600;

    public static readonly Method[] All =
    [
        new("UpdateUserProfile", "", Profile),
        new("CreatSignature", "clientId:text", SignLogin),
        new("ReceiveVideoAdReward", "adChannel:text", RewardVideoAd),
    ];

    /// <summary>A method that changes the player returns this, because the client's scripts take the profile from every reply.</summary>
    public static object Profile(GameCall call) => new
    {
        _sn = ++call.World.LastSn,
        UserProfile = new
        {
            id = call.Player.Id,
            UserAlias = call.Player.Alias,
            UserAvatar = call.Player.Avatar,
            call.Player.Level,
            call.Player.Gold,
            call.Player.Diamond,
            CreateAtTimestamp = call.Player.CreateAt,
            HostNameMd5 = StateService.Digest("127.0.0.1"),
        },
        WeaponProfile = new { call.Player.Weapons },
        TeamProfile = DescribeTeam(call.World.TeamOf(call.Player.Id), call.Player.Id),
        FriendSysProfile = new { Friends = call.Player.Friends.Select(friend => new { id = friend.Key, Alias = call.World.Players.Find(player => player.Id == friend.Key)?.Alias ?? "", ConvId = friend.Value }) },
    };

    /// <summary>The profile together with what else a method answers.</summary>
    public static JsonObject With(GameCall call, object members)
    {
        var reply = JsonSerializer.SerializeToNode(Profile(call))!.AsObject();
        foreach (var (name, value) in JsonSerializer.SerializeToNode(members)!.AsObject()) reply[name] = value?.DeepClone();
        return reply;
    }

    static object DescribeTeam(Team? team, int player) =>
        new { TeamId = team?.Id ?? 0, TeamName = team?.Name ?? "", TeamAvatar = team?.Avatar ?? "", ConvId = team?.ConvId ?? 0, JoinTime = team?.Members[player] ?? 0 };

    static object SignLogin(GameCall call)
    {
        Refusal.Unless(call["clientId"] == $"{call.Player.Id}", ErrorCode.PermissionDenied, "clientId is not the caller's player id");
        call.Player.Device = call.Device;
        var nonce = Secrets.NewToken();
        var end = call.Now + SignatureSeconds;
        return new { t = call.Now, et = end, n = nonce, s = call.Keys.SignLogin(call["clientId"], call.Now, end, nonce) };
    }

    static object RewardVideoAd(GameCall call)
    {
        call.Player.Diamond += VideoAdDiamonds;
        return Profile(call);
    }
}
