namespace Zarn;

/// <summary>A strip of numbers that slides past its centre. Higher numbers are at the top.</summary>
public class Tape : MarkRow
{
    /// <summary>Distance between two marks in canvas units.</summary>
    [Stored] public float StepLength = 70;

    protected override bool Place(RectTransform mark, int value, float steps)
    {
        mark.AnchoredPosition = new Vector2(0, steps * StepLength);
        return value >= 0;
    }

    protected override void Dress(Copy mark, int value) => mark.Labels[0].text = Figures.Of(value);
}
