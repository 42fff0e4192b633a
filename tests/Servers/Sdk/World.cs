using System.Globalization;
using System.Text.Json.Serialization;
using Servers.Game;
using Servers.Realtime;

namespace Servers.Sdk;

/// <summary>Everything that the server remembers. Reach it through <see cref="SdkServer.With"/>. All times are Unix seconds.</summary>
public sealed class World
{
    /// <summary>Accounts, coupons and orders share this counter, so no id is ever reused.</summary>
    public int LastId { get; set; } = 1000;

    public List<Account> Accounts { get; init; } = [];

    public List<Order> Orders { get; init; } = [];

    /// <summary>Order numbers that were paid in a phone's store, which has not been told yet that the game took them.</summary>
    public List<string> StorePurchases { get; init; } = [];

    public List<Player> Players { get; init; } = [];

    public List<Team> Teams { get; init; } = [];

    /// <summary>The ids of the battle results that have been rewarded.</summary>
    public HashSet<long> Results { get; init; } = [];

    /// <summary>The messages of friends and teams, by conversation id.</summary>
    public Dictionary<int, List<ConversationLine>> Conversations { get; init; } = [];

    /// <summary>The last lines of each chat room, by its conversation id.</summary>
    public Dictionary<string, List<ChatLine>> ChatRooms { get; init; } = [];

    /// <summary>City to team. Teams 1 and 2 have no players.</summary>
    public Dictionary<int, int> CityOwners { get; init; } = new() { [1003] = 1, [1007] = 1, [1008] = 2, [1009] = 2, [1011] = 2 };

    /// <summary>The number of the last profile or push that a client was sent. Clients ignore older ones.</summary>
    public long LastSn { get; set; }

    /// <summary>The pending code of each e-mail address and phone number. Codes are not saved.</summary>
    [JsonIgnore]
    internal Dictionary<string, VerifyCode> Codes { get; } = new(StringComparer.OrdinalIgnoreCase);

    public Account? AccountAt(string address) =>
        Accounts.Find(account => address == account.Phone || address.Equals(account.Email, StringComparison.OrdinalIgnoreCase));

    internal Team? TeamOf(int player) => Teams.Find(team => team.Members.ContainsKey(player));

    /// <summary>The players who take part in a conversation.</summary>
    internal HashSet<int> MembersOf(int conversation) =>
    [
        .. Teams.Where(team => team.ConvId == conversation).SelectMany(team => team.Members.Keys),
        .. Players.Where(player => player.Friends.ContainsValue(conversation)).Select(player => player.Id),
    ];

    /// <summary>The game server's player of an account. The first call makes it.</summary>
    internal Player PlayerOf(string roleId, long now)
    {
        var id = int.Parse(roleId, CultureInfo.InvariantCulture);
        if (Players.Find(player => player.Id == id) is { } known) return known;
        var player = new Player(id, Accounts.Find(account => account.RoleId == roleId)?.NickName ?? $"Pilot{id}", now);
        Players.Add(player);
        player.Mails.Add(new(++LastId, "Welcome", "Here is something for your first flights.", """{"Gold":500,"Diamond":60}""", id, (int)now));
        return player;
    }

    /// <summary>Adds an account with something to look at: a balance, and a coupon in each state. A channel's accounts have neither.</summary>
    internal Account NewAccount(long now, bool ofChannel = false)
    {
        const int month = 30 * 24 * 3600;
        var id = ++LastId;
        var account = new Account { RoleId = $"{id}" };
        Accounts.Add(account);
        if (ofChannel) return account;

        account.Balance = 10;
        account.Coupons.AddRange(
            new Coupon(++LastId, 5, 30, now + month, CouponState.Unused),
            new Coupon(++LastId, 1, 6, 0, CouponState.Unused),
            new Coupon(++LastId, 10, 68, now + month, CouponState.Using),
            new Coupon(++LastId, 2, 12, now + month, CouponState.Used),
            new Coupon(++LastId, 20, 128, now - month, CouponState.Expired));
        return account;
    }

    /// <summary>The account's coupons, in the states that its orders and the time give them.</summary>
    internal List<Coupon> CouponsOf(Account account, long now) => account.Coupons.ConvertAll(coupon => coupon with { State = StateOf(coupon, now) });

    internal void RemoveDeletedAccounts(long now) => Accounts.RemoveAll(account => account.DeleteAt <= now);

    CouponState StateOf(Coupon coupon, long now)
    {
        var orders = Orders.FindAll(order => order.CouponId == coupon.Id);
        if (orders.Exists(order => order.IsPaid)) return CouponState.Used;
        if (orders.Exists(order => now < order.ExpireAt)) return CouponState.Using;
        return coupon is { State: CouponState.Unused, ExpireAt: > 0 } && coupon.ExpireAt <= now ? CouponState.Expired : coupon.State;
    }
}
