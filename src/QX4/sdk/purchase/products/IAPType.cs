/*
 * Numbers the kinds of product; the product classes pass one to the IAPProduct constructor.
 */
namespace Zarn;

/// <summary>What a shop offers.</summary>
public enum IAPType
{
    Diamond = 0,
    NoviceOffer = 1,
    DailyOffer = 2,
    MonthlyCard = 3,
    WeekendOffer = 4,
    HolidayOffer = 5,
    TeamOffer = 6,
    Token = 7,
    PlaneRefit = 8,
    Ticket = 9,
    WeeklyCard = 10,
    None = 11,
}
