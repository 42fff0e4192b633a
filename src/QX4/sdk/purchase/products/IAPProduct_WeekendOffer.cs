/*
 * Gives the IAPProduct base the type WeekendOffer and adds no data.
 */
namespace Zarn;

public class IAPProduct_WeekendOffer() : IAPProduct(IAPType.WeekendOffer);
