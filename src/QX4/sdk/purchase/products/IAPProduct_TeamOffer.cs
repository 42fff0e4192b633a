/*
 * Gives the IAPProduct base the type TeamOffer and adds two integers, zero until set.
 */
namespace Zarn;

public class IAPProduct_TeamOffer() : IAPProduct(IAPType.TeamOffer)
{
    public int redPackAmt;
    public int redPackVal;
}
