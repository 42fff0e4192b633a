namespace Zarn;

/// <summary>A strip of numbers that slides past its middle. Higher ones are above it.</summary>
public class Tape : MarkRow
{
    /// <summary>Canvas units between two marks.</summary>
    [Stored] public float StepLength = 70;

    protected override bool Place(RectTransform mark, int value, float steps)
    {
        mark.AnchoredPosition = new Vector2(0, steps * StepLength);
        return value >= 0;
    }

    protected override void Dress(Copy mark, int value) => mark.Labels[0].text = Figures.Of(value);
}
