/*
 * Gives the IAPProduct base the type MonthlyCard and adds two integers, zero until set.
 */
namespace Zarn;

public class IAPProduct_MonthlyCard() : IAPProduct(IAPType.MonthlyCard)
{
    public int dayAmt;
    public int dayVal;
}
