namespace Zarn.Varnel;

/// <summary>How an offer is paid.</summary>
public enum ApplePaymentMode
{
    FreeTrial = 0,
    PayUpFront = 1,
    PayAsYouGo = 2,
}
