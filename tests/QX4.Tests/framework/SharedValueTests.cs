/*
 * Checks the small value types shared across the game: places, prices, ranges and camps. Most
 * cases feed in text, including malformed text, and compare the result's ToString, so they also
 * fix the printed format. Bad input usually falls back to zero, but LongThreshold throws.
 */
using Zarn;

namespace QX4.Tests;

public class SharedValueTests
{
    /// <summary>
    /// A part that is no number becomes 0, so "1,x,3" gives (1, 0, 3). A side without three parts
    /// becomes all zeros, and in "(1,2,3" the unclosed bracket costs only the first number.
    /// </summary>
    [Theory]
    [InlineData("(1.00, 2.00, 3.00)|(0.00, 90.00, 0.00)", "(1.00, 2.00, 3.00)|(0.00, 90.00, 0.00)")]
    [InlineData("1,x,3", "(1.00, 0.00, 3.00)|(0.00, 0.00, 0.00)")]
    [InlineData("1,2|(1,2,3", "(0.00, 0.00, 0.00)|(0.00, 2.00, 3.00)")]
    [InlineData("", "(0.00, 0.00, 0.00)|(0.00, 0.00, 0.00)")]
    public void APlaceIsReadFromItsText(string text, string expected) => Assert.Equal(expected, new Coord(text).ToString());

    [Fact]
    public void PlacesAreEqualButForRounding()
    {
        var place = new Coord(new Vector3(0, 0, 1));
        // No angle was given, yet this position yields 180 about Y.
        Assert.Equal(180, place.Angle.Y);
        // A difference of 0.000001 counts as equal and 0.001 does not, so the tolerance lies
        // between them.
        Assert.True(place == new Coord(new Vector3(0, 0.000001f, 1)));
        Assert.True(place != new Coord(new Vector3(0, 0.001f, 1)));
    }

    /// <summary>
    /// An unreadable amount silently becomes 0, while text without a colon, or null, gives none:0
    /// and logs one error.
    /// </summary>
    [Theory]
    [InlineData("gold:100", "gold:100", 0)]
    [InlineData("gold:many", "gold:0", 0)]
    [InlineData("gold", "none:0", 1)]
    [InlineData(null, "none:0", 1)]
    public void APriceIsReadFromItsText(string? text, string expected, int errors)
    {
        using var log = new LogCapture();
        Assert.Equal(expected, ResCost.FromString(text).ToString());
        Assert.Equal(errors, log.Lines.Count);
    }

    [Fact]
    public void AReversedRangeShrinksToItsUpperEnd()
    {
        // A lower end above the upper one is pulled down to it: (5, 3) becomes (3, 3). Text with
        // three parts gives zeros.
        Assert.Equal("(3.0000,3.0000)", new Threshold(5, 3).ToString());
        Assert.Equal("(1.0000,1.0000)", new Threshold("(2,1)").ToString());
        Assert.Equal("(0.0000,0.0000)", new Threshold("1,2,3").ToString());
        Assert.Equal("(3,7)", new IntThreshold("3~7", '~').ToString());
        Assert.Throws<FormatException>(() => new LongThreshold("3"));
    }

    /// <summary>
    /// Over 0 to 10 the value 15 has progress 15 / 10 = 1.5. Progress may leave 0 to 1, Progress01
    /// is limited to it, and Clamp limits the value itself to 10.
    /// </summary>
    [Theory]
    [InlineData(-5, -0.5f, 0, 0)]
    [InlineData(5, 0.5f, 0.5f, 5)]
    [InlineData(15, 1.5f, 1, 10)]
    public void ARangeTellsHowFarAValueIs(float value, float progress, float progress01, float clamped)
    {
        var range = new IntThreshold(0, 10);
        Assert.Equal((progress, progress01, clamped), (range.Progress(value), range.Progress01(value), range.Clamp(value)));
    }

    /// <summary>
    /// Two Null camps are equal but still not teammates.
    /// </summary>
    [Theory]
    [InlineData(Camp.Red, Camp.Red, true)]
    [InlineData(Camp.Red, Camp.Blue, false)]
    [InlineData(Camp.Null, Camp.Null, false)]
    public void NobodyWithoutACampIsATeammate(Camp a, Camp b, bool expected) => Assert.Equal(expected, CampHelper.IsTeammate(a, b));
}
