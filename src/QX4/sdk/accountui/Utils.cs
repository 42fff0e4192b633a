using System.Globalization;
using System.Text.RegularExpressions;

namespace Zarn.ZarnID;

/// <summary>Features of the distribution channel, and text helpers.</summary>
public static partial class Utils
{
    static readonly Lazy<Dictionary<string, string>> currencySymbols = new(FindCurrencySymbols);

    /// <summary>A mobile number of mainland China.</summary>
    public static Regex PhoneNumberRegex => PhoneNumber();

    public static Regex EmailRegex => Email();

    /// <summary>Whether the game can show the real-name verification at all.</summary>
    public static bool RealNameVisible => IsOfficialVersion() || IsExactly(ChannelId.AppStore_Zarn_China);

    /// <summary>The symbol of an ISO 4217 code in upper case, or "$" when no region uses that currency.</summary>
    public static string GetCurrencySymbol(string? currencyCode)
    {
        if (currencySymbols.Value.TryGetValue(currencyCode ?? "", out var symbol)) return symbol;
        Log.Warning($"Currency code not found: {currencyCode}");
        return "$";
    }

    public static bool IsOfficialVersion() =>
        IsExactly(ChannelId.official) || IsExactly(ChannelId.Douyin) || IsExactly(ChannelId.kuaibao) || IsExactly(ChannelId.taptap);

    public static bool IsSupportCoupon() => IsOfficialVersion();

    public static bool SupportGuestLogin() => ZarnIDMgr.SupportGuestLogin;

    /// <summary>Ignores case, unlike the other questions.</summary>
    [PublicApi]
    public static bool IsChannel(ChannelId channelId) => string.Equals(ZarnIDMgr.ChannelId, $"{channelId}", StringComparison.OrdinalIgnoreCase);

    /// <param name="color">A hex colour, with or without "#"; none leaves the text as it is.</param>
    public static string WrapColor(string source, string? color, bool confirmUseClr) =>
        confirmUseClr && !string.IsNullOrEmpty(color) ? $"<color=#{color.TrimStart('#')}>{source}</color>" : source;

    /// <inheritdoc cref="WrapColor"/>
    public static string SetColor(string source, string? color, bool confirmUseClr) => WrapColor(source, color, confirmUseClr);

    /// <summary>Colours a text opaquely. Transparent black leaves it as it is.</summary>
    public static string SetColor(string source, Color color, bool confirmUseClr) =>
        WrapColor(source, color == Color.Clear ? null : color.ToHex()[..6], confirmUseClr);

    static bool IsExactly(ChannelId channelId) => ZarnIDMgr.ChannelId == $"{channelId}";

    /// <summary>A currency of several regions gets the symbol of the first one.</summary>
    static Dictionary<string, string> FindCurrencySymbols()
    {
        var symbols = new Dictionary<string, string>();
        try
        {
            foreach (var culture in CultureInfo.GetCultures(CultureTypes.SpecificCultures))
            {
                var region = new RegionInfo(culture.Name);
                symbols.TryAdd(region.ISOCurrencySymbol, region.CurrencySymbol);
            }
        }
        catch (ArgumentException error)
        {
            Log.Exception(error); // invariant globalisation knows no regions
        }

        return symbols;
    }

    [GeneratedRegex(@"^1[0-9]\d{9}$")]
    private static partial Regex PhoneNumber();

    [GeneratedRegex(@"^\w+([-+.']\w+)*@\w+([-.]\w+)*\.\w+([-.]\w+)*$")]
    private static partial Regex Email();
}
