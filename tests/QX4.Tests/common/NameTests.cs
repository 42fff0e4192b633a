/*
 * Pins three lookups from game data to display names or ids, including their results for values
 * outside the known range.
 */
using Zarn;

namespace QX4.Tests;

public class NameTests
{
    /// <summary>
    /// Five divisions make a tier and count down within it: 6 gives tier (6 - 1) / 5 + 1 = 2 and
    /// number 5 - (6 - 1) % 5 = 5. From 31 on there is no front icon.
    /// </summary>
    [Theory]
    [InlineData(0, "", "")]
    [InlineData(1, "D1_D", "D1_5")]
    [InlineData(5, "D1_D", "D1_1")]
    [InlineData(6, "D2_D", "D2_5")]
    [InlineData(30, "D6_D", "D6_1")]
    [InlineData(31, "D7_D", "")]
    public void DivisionsCountDownWithinTheirTier(int division, string back, string front)
    {
        UIDataUtils.GetSeasonDivisionImage(division, out var backIcon, out var frontIcon);
        Assert.Equal((back, front), (backIcon, frontIcon));
    }

    /// <summary>
    /// Halves round away from zero, trailing zeros go, and a value rounded to zero loses its minus
    /// sign.
    /// </summary>
    [Theory]
    [InlineData(3, "3", "3")]
    [InlineData(-0.04f, "0", "-0.04")]
    [InlineData(-0.001f, "0", "0")]
    [InlineData(2.25f, "2.3", "2.25")]
    [InlineData(2.125f, "2.1", "2.13")]
    public void NumbersLoseTheirLastDecimals(float value, string one, string two) =>
        Assert.Equal((one, two), (UIDataUtils.FormatFloat_D1(value), UIDataUtils.FormatFloat_D2(value)));

    /// <summary>
    /// Codes are case-sensitive; an unknown code or null yields 101.
    /// </summary>
    [Theory]
    [InlineData("TU22M", 317)]
    [InlineData("H20", 417)]
    [InlineData("Mig-29A", 217)]
    [InlineData("MIG-29A", 101)]
    [InlineData(null, 101)]
    public void OldPlaneCodesHaveIds(string? code, int id) => Assert.Equal(id, CompatibleHelper.PlaneCode2Id(code));
}
