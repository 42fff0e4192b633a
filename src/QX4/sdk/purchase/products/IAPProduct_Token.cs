/*
 * Gives the IAPProduct base the type Token and adds two fields, zero until set.
 */
namespace Zarn;

public class IAPProduct_Token() : IAPProduct(IAPType.Token)
{
    public int firstRwdAmt;
    public double resetDate;
}
