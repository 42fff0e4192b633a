using System.Globalization;
using Newtonsoft.Json;

namespace Zarn.Varnel;

/// <summary>A length of time, such as three months.</summary>
public class AppleSubscriptionPeriod
{
    [JsonProperty("numberOfUnits")] public int NumberOfUnits { get; set; }

    [JsonProperty("unit")] public AppleSubscriptionPeriodUnit Unit { get; set; }

    /// <summary>Reads a text such as "3 Months" or "week". Anything else is one month.</summary>
    internal static AppleSubscriptionPeriod Parse(string text)
    {
        var period = new AppleSubscriptionPeriod { NumberOfUnits = 1, Unit = AppleSubscriptionPeriodUnit.Month };
        var parts = text.Trim().Split(' ');
        if (parts.Length == 1)
        {
            period.Unit = ParseUnit(parts[0]);
        }
        else if (int.TryParse(parts[0], CultureInfo.InvariantCulture, out var count))
        {
            (period.NumberOfUnits, period.Unit) = (count, ParseUnit(parts[1]));
        }

        return period;
    }

    public string GetUnitDescription() => Unit switch
    {
        AppleSubscriptionPeriodUnit.Day => "Daily",
        AppleSubscriptionPeriodUnit.Week => "Weekly",
        AppleSubscriptionPeriodUnit.Month => "Monthly",
        AppleSubscriptionPeriodUnit.Year => "Yearly",
        _ => "Unknown Period",
    };

    public string GetPeriodDescription() => $"{NumberOfUnits} {$"{Unit}".ToLowerInvariant()}{(NumberOfUnits > 1 ? "s" : "")}";

    public override string ToString() => $"{NumberOfUnits} {Unit}(s)";

    static AppleSubscriptionPeriodUnit ParseUnit(string text) => text.ToLowerInvariant().TrimEnd('s') switch
    {
        "day" => AppleSubscriptionPeriodUnit.Day,
        "week" => AppleSubscriptionPeriodUnit.Week,
        "year" => AppleSubscriptionPeriodUnit.Year,
        _ => AppleSubscriptionPeriodUnit.Month,
    };
}
