/*
 * Answers the verbs that show or change the account of the calling session. Bind and Change differ
 * in what they demand first, then share SetAddress, which also renews the session. Changes that
 * the game can see, a new nickname or a removed device, are passed on to the realtime server
 * through the player whose id equals the account's role id. Handlers report failure by throwing a
 * Refusal, and make their checks before they change the account.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Servers.Game;
using Servers.Realtime;
using static Servers.Sdk.Contact;

namespace Servers.Sdk;

/// <summary>Reads and changes a signed-in account.</summary>
static partial class ProfileVerbs
{
    const int LongestNickName = 16;
    const int DeletionSeconds = 7 * 24 * 3600;

    /// <summary>
    /// "deleteroledata" keeps a time that is already set, so asking again does not postpone the
    /// deletion; otherwise it falls 604800 seconds from now. Cancelling stores null.
    /// </summary>
    public static readonly Verb[] All =
    [
        new("getuserdata", "sessionToken", call => UserData(call, call.Account)),
        new("changenickname", "sessionToken newNickName", ChangeNickName),
        new("bindingemail", "sessionToken email verifyCode extraData", call => Bind(call, Email, call["email"])),
        new("bindingphonenumber", "sessionToken phone verifyCode extraData", call => Bind(call, Phone, call["phone"])),
        new("changeemail", "sessionToken verifyToken newEmail verifyCode extraData", call => Change(call, Email, call["newEmail"])),
        new("changemobilephone", "sessionToken verifyToken phoneNumber verifyCode extraData", call => Change(call, Phone, call["phoneNumber"])),
        new("removelogindevice", "sessionToken deviceId", RemoveDevice),
        new("realnameverify", "sessionToken realName identityCard", VerifyRealName),
        new("getrealnameinfo", "sessionToken verifyCode verifyCodeType", ShowRealName),
        new("getcouponinfos", "sessionToken", call => call.World.CouponsOf(call.Account, call.Now)),
        new("querybalance", "sessionToken channel payWay sdkPayInfo extraData", call => BalanceData(call.Account) ?? throw new Refusal(ErrorCode.NotSupportQueryBalance)) { FreeText = "extraData" },
        new("submitroleinfo", "sessionToken roleInfo", SubmitRole),
        new("deleteroledata", "session roleId", call => ScheduleDeletion(call, call.Account.DeleteAt ?? call.Now + DeletionSeconds)),
        new("canceldeleteroledata", "session roleId", call => ScheduleDeletion(call, null)),
    ];

    /// <summary>
    /// Also the base of each sign-in reply, to which SignInVerbs adds its own entries. The device
    /// list is a lazy query, so it shows the sessions as they are when the reply is written.
    /// </summary>
    public static Dictionary<string, object?> UserData(Call call, Account account) => new()
    {
        ["nickName"] = account.NickName,
        ["mobilePhoneNumber"] = account.Phone,
        ["email"] = account.Email,
        ["realNameVerified"] = account.RealName != null,
        ["passwordUpdateTime"] = account.PasswordUpdateTime,
        ["accountBalance"] = BalanceData(account),
        ["loginDeviceInfos"] = account.Sessions.Select(session => new { session.DeviceName, session.DeviceId, cityName = "Local", session.LoginTime }),
        ["coupons"] = call.World.CouponsOf(account, call.Now),
        ["thirdPartAccountId"] = account.ThirdPartAccountId,
    };

    /// <summary>
    /// Null means that the account holds no balance, unlike a balance of 0. User data passes the
    /// null on, while "querybalance" turns it into a refusal.
    /// </summary>
    static object? BalanceData(Account account) => account.Balance == null ? null : new { account.Balance, extraInfo = new { } };

    static object? ChangeNickName(Call call)
    {
        var (account, name) = (call.Account, call["newNickName"]);
        // Length counts UTF-16 units, so an emoji outside the basic plane takes two of the 16.
        Refusal.Unless(name.Length <= LongestNickName, ErrorCode.NickNameTooLong);
        Refusal.Unless(!string.IsNullOrWhiteSpace(name) && !name.Any(char.IsControl), ErrorCode.NickNameInvalid);
        account.NickName = name;
        // An account without a player in the game has only its own name changed, and nobody needs
        // to be told.
        if (PlayerOf(call) is not { } player) return null;
        player.Alias = name;
        // Reaches the player's own client and those of the players in the friend list, so that
        // they can load the new name.
        call.Server.Realtime.PushAll(call.World, client => client.PlayerId == player.Id || player.Friends.ContainsKey(client.PlayerId), "ActiveUpdateProfile", null);
        return null;
    }

    /// <summary>
    /// Only for the first address of a kind. An account that already has one must go through
    /// Change, which asks for a verify token as well.
    /// </summary>
    static object Bind(Call call, Contact contact, string address)
    {
        Refusal.Unless(contact.Of(call.Account) == null, contact.Bound);
        return SetAddress(call, contact, address);
    }

    static object Change(Call call, Contact contact, string address)
    {
        // The token must exist, match and be unexpired. One issued at time 1000 works until 1599
        // and is refused from 1600 on.
        var verified = call.Account.Verified is { } proof && Secrets.Same(proof.Token, call["verifyToken"]) && call.Now < proof.ExpireAt;
        Refusal.Unless(verified, ErrorCode.VerifySessionError);
        return SetAddress(call, contact, address);
    }

    /// <summary>
    /// Format and availability are checked before the code is redeemed, so a refusal for either
    /// leaves the code usable. Clearing Verified afterwards limits a verify token to one change.
    /// </summary>
    static object SetAddress(Call call, Contact contact, string address)
    {
        var account = call.Account;
        Refusal.Unless(call.World.AccountAt(contact.Checked(address)) == null, contact.InUse);
        VerifyCode.Redeem(call, address, VerifyCode.Open);
        contact.Set(account, address);
        account.Verified = null;
        // OpenSession drops sessions by the device id in the request's header. Removing the
        // calling session itself ends it even if that header differs from the stored id.
        account.Sessions.Remove(call.Session);
        return new { sessionToken = account.OpenSession(call), newEmail = account.Email, newPhoneNumber = account.Phone };
    }

    /// <summary>
    /// An unknown device id removes nothing and is still answered with success. The realtime
    /// connection is closed only if the player's device is the removed one.
    /// </summary>
    static object? RemoveDevice(Call call)
    {
        call.Account.Sessions.RemoveAll(session => session.DeviceId == call["deviceId"]);
        if (PlayerOf(call) is { } player && player.Device == call["deviceId"]) call.Server.Realtime.Close(player.Id, (int)RealtimeCode.KickedByApp);
        return null;
    }

    /// <summary>
    /// Compares the number as text, because role ids are strings. Null if the account has no player
    /// in this world.
    /// </summary>
    static Player? PlayerOf(Call call) => call.World.Players.Find(player => $"{player.Id}" == call.Account.RoleId);

    static object VerifyRealName(Call call)
    {
        var account = call.Account;
        var name = call["realName"];
        var card = call["identityCard"];
        Refusal.Unless(account.RealName == null, ErrorCode.RealNameVerified);
        Refusal.Unless(!string.IsNullOrWhiteSpace(name), ErrorCode.ChineseNameIncorrect);
        // Throws for a bad card, so it must run before the name and card are stored. Once stored,
        // they cannot be replaced through this verb.
        var info = RealNameInfo(name, card, call.Now);
        (account.RealName, account.IdentityCard) = (name, card);
        return info;
    }

    static object ShowRealName(Call call)
    {
        if (call.Account is not { RealName: { } name, IdentityCard: { } card }) throw new Refusal(ErrorCode.NoRealNameInfo);
        VerifyCode.Redeem(call, ChosenBy(call), "GetRealNameInfo");
        return RealNameInfo(name, card, call.Now);
    }

    /// <summary>Any card of 18 characters with a past date of birth passes; its check digit is ignored.</summary>
    static object RealNameInfo(string realName, string identityCard, long now)
    {
        var today = DateTimeOffset.FromUnixTimeSeconds(now).UtcDateTime;
        // A card that does not match leaves the group empty, which then fails to parse as a date
        // and is refused like an impossible birthday.
        var birthday = IdentityCard.Match(identityCard).Groups[1].Value;
        if (!DateTime.TryParseExact(birthday, "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var born) || born > today)
            throw new Refusal(ErrorCode.IdCardNumberIncorrect);
        var years = today.Year - born.Year;
        // Takes a year off if this year's birthday is still to come: born on 20 December 2000, a
        // player is 23 on 1 June 2024 and 24 from 20 December 2024.
        return new { realName, identityCard, age = born.AddYears(years) > today ? years - 1 : years };
    }

    static object? SubmitRole(Call call)
    {
        var roles = call.Account.Roles;
        if (RequestReader.Parse<Role>(call["roleInfo"]) is not { RoleId: not null } role) throw new Refusal(ErrorCode.ApiParameterError, "roleInfo is malformed");
        // Role and server together form the key, so a new report replaces the old one for that
        // server and leaves the player's other servers alone.
        roles.RemoveAll(known => known.RoleId == role.RoleId && known.ServerId == role.ServerId);
        roles.Add(role);
        return null;
    }

    static object? ScheduleDeletion(Call call, long? time)
    {
        Refusal.Unless(call.Account.RoleId == call["roleId"], ErrorCode.UserIdIncorrect);
        call.Account.DeleteAt = time;
        return null;
    }

    /// <summary>
    /// Six digits, eight for the date of birth, three more, and a last digit or X make the 18
    /// characters. The group captures only the date.
    /// </summary>
    [GeneratedRegex(@"^[0-9]{6}([0-9]{8})[0-9]{3}[0-9Xx]\z")]
    static partial Regex IdentityCard { get; }
}
