namespace Zarn.Varnel;

/// <summary>An entry of the country picker for phone numbers.</summary>
public class CallingCountryCodeInfo
{
    public string? IosCountryCode { get; set; }
    public string? CountryName { get; set; }

    /// <summary>The calling code without a plus sign.</summary>
    public string? CallingCountryCode { get; set; }

    public string? LocalizedCountryName { get; set; }
}
