/*
 * Gives the IAPProduct base the type NoviceOffer and adds no data.
 */
namespace Zarn;

public class IAPProduct_NoviceOffer() : IAPProduct(IAPType.NoviceOffer);
