using System.Text.Json.Serialization;

namespace Servers.Sdk;

/// <summary>A player's account. It has one role id, which is also the player id in the user token.</summary>
public sealed class Account
{
    public required string RoleId { get; init; }

    public string? NickName { get; set; }

    public string? Email { get; set; }

    /// <summary>In the form "(86)13800000000".</summary>
    public string? Phone { get; set; }

    public string? PasswordHash { get; set; }

    public long PasswordUpdateTime { get; set; }

    /// <summary>"Official", "Guest" or the channel through which the account was made.</summary>
    public string AccountType { get; set; } = "Official";

    /// <summary>A guest's device id, or the account's id at its channel.</summary>
    public string? ThirdPartAccountId { get; set; }

    public string? RealName { get; set; }

    public string? IdentityCard { get; set; }

    /// <summary>The user token's "acl": 0 for a player, 1 for a tester, up to 4.</summary>
    public int AccessLevel { get; set; }

    /// <summary>In yuan. Null for an account that cannot hold a balance.</summary>
    public decimal? Balance { get; set; }

    /// <summary>When a requested deletion takes effect.</summary>
    public long? DeleteAt { get; set; }

    public List<Coupon> Coupons { get; init; } = [];

    public List<Role> Roles { get; init; } = [];

    /// <summary>One for each signed-in device.</summary>
    public List<Session> Sessions { get; init; } = [];

    /// <summary>Allows one change of the e-mail address or phone number.</summary>
    [JsonIgnore]
    internal (string Token, long ExpireAt)? Verified { get; set; }

    /// <summary>Signs the calling device in, in place of its earlier session, and returns the new token.</summary>
    internal string OpenSession(Call call)
    {
        var token = Secrets.NewToken();
        var device = call.Header("deviceId");
        Sessions.RemoveAll(session => session.DeviceId == device);
        Sessions.Add(new(Secrets.HashToken(token), device, call.DeviceName, call.Now));
        return token;
    }

    /// <summary>Also signs every device out.</summary>
    internal void SetPassword(string password, long now)
    {
        PasswordHash = Secrets.HashPassword(password);
        PasswordUpdateTime = now;
        Sessions.Clear();
    }
}
