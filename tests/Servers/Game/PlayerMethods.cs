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
        TeamProfile = new { TeamId = 0, TeamName = "", TeamAvatar = "", ConvId = 0 },
        FriendSysProfile = new { ConvIds = Array.Empty<int>() },
    };

    static object SignLogin(GameCall call)
    {
        Refusal.Unless(call["clientId"] == $"{call.Player.Id}", ErrorCode.PermissionDenied, "clientId is not the caller's player id");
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
