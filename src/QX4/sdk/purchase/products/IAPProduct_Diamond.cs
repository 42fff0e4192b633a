/*
 * Gives the IAPProduct base the type Diamond and adds two fields, zero until set.
 */
namespace Zarn;

public class IAPProduct_Diamond() : IAPProduct(IAPType.Diamond)
{
    public int firstRwdAmt;
    public double resetDate;
}
