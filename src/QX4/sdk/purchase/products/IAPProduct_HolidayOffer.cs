/*
 * Gives the IAPProduct base the type HolidayOffer and adds no data.
 */
namespace Zarn;

public class IAPProduct_HolidayOffer() : IAPProduct(IAPType.HolidayOffer);
