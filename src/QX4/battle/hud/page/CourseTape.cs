/*
 * Slides compass marks sideways under the current course; Place runs for marks in reach, Dress
 * only when a copy takes another value.
 */
namespace Zarn;

/// <summary>The compass: a strip of degrees that slides past its centre.</summary>
public class CourseTape : Tape
{
    static readonly string[] quarters = ["N", "E", "S", "W"];

    [Stored] public Color PlainColor = Color.White;
    [Stored] public Color MainColor = Color.White;

    protected override bool Place(RectTransform mark, int value, float steps)
    {
        mark.AnchoredPosition = new Vector2(steps * StepLength, 0);
        return true;
    }

    /// <summary>
    /// Marks left of north have negative values; the mask wraps them, so -90 gives -1 &amp; 3 = 3,
    /// "W".
    /// </summary>
    protected override void Dress(Copy mark, int value) =>
        (mark.Labels[0].text, mark.Labels[0].Color) = value % 90 == 0 ? (quarters[value / 90 & 3], MainColor) : (Figures.OfCourse(value), PlainColor);
}
