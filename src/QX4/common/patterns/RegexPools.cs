using System.Text.RegularExpressions;

/// <summary>Regular expressions for the names of a plane model's moving parts, tried in this order, and for player input.</summary>
[PublicApi]
public static class RegexPools
{
    public static readonly Regex SpoilerRegex = new(@"\w+_Spoiler");
    public static readonly Regex SpoilerLRegex = new(@"\w+_SpoilerL");
    public static readonly Regex SpoilerRRegex = new(@"\w+_SpoilerR");
    public static readonly Regex WingQRegex = new(@"\w+_WingQ[LR]$");
    public static readonly Regex WingMRegex = new(@"\w+_Wing.*[LR]$");
    public static readonly Regex TailHRegex = new(@"\w+_TailH[LR]");
    public static readonly Regex TailVRegex = new(@"\w+_TailV");

    public static readonly Regex GiftCodeRegex = new("^[0-9a-zA-Z]{10}$");
    public static readonly Regex TimeFormatRegex = Zarn.RegexPools.TimeFormatRegex;
    public static readonly Regex PhoneNumberRegex = Zarn.RegexPools.PhoneNumberRegex;
    public static readonly Regex WordRegex = Zarn.RegexPools.WordRegex;
    public static readonly Regex EmailRegex = Zarn.RegexPools.EmailRegex;
}
