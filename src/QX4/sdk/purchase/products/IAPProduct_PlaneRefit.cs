/*
 * Gives the IAPProduct base the type PlaneRefit and adds no data.
 */
namespace Zarn;

public class IAPProduct_PlaneRefit() : IAPProduct(IAPType.PlaneRefit);
