/*
 * Gives the IAPProduct base the type DailyOffer and adds no data.
 */
namespace Zarn;

public class IAPProduct_DailyOffer() : IAPProduct(IAPType.DailyOffer);
