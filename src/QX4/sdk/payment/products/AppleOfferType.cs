namespace Zarn.Varnel;

/// <summary>The target group of an offer: new subscribers, former ones, or those with a code.</summary>
public enum AppleOfferType
{
    Introductory = 0,
    Promotional = 1,
    OfferCode = 2,
}
