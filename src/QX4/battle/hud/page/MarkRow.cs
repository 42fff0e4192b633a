namespace Zarn;

/// <summary>A scale without ends: a few copies of one mark take turns in showing the steps near the present value, and fade out with their distance.</summary>
public abstract class MarkRow : SceneBehaviour
{
    /// <summary>Copied for each step in sight. Has a canvas group, and texts that are to show the step's number.</summary>
    [Stored] public RectTransform Mark;

    /// <summary>Between two marks, in the scale's unit.</summary>
    [Stored] public int Step = 10;

    /// <summary>Steps from the present value at which marks are gone.</summary>
    [Stored] public float Reach = 3;

    /// <summary>The last steps of that way, over which they fade.</summary>
    [Stored] public float Fading = 0.6f;

    /// <summary>Steps to either side of the middle that are left to a figure.</summary>
    [Stored] public float Gap;

    Copy[] copies = [];

    /// <summary>Brings a value to the middle.</summary>
    public void Show(float value)
    {
        var first = (int)MathF.Ceiling(value / Step - Reach);
        for (var index = first; index < first + copies.Length; index++)
        {
            var copy = copies[(index % copies.Length + copies.Length) % copies.Length];
            var steps = index - value / Step;
            var room = MathF.Min(Reach - MathF.Abs(steps), Gap > 0 ? (MathF.Abs(steps) - Gap) * 2 : Fading);
            copy.Group.Alpha = room > 0 && Place(copy.Place, index * Step, steps) ? room / Fading : 0;
            if (copy.Index == index) continue;
            copy.Index = index;
            Dress(copy, index * Step);
        }
    }

    protected override void OnCreated()
    {
        copies = new Copy[(int)MathF.Ceiling(2 * Reach)];
        for (var i = 0; i < copies.Length; i++) copies[i] = new Copy(i == 0 ? Mark : Engine.Instantiate(Mark, Transform));
    }

    /// <summary>Puts the mark of a value where it belongs; false when it has no place.</summary>
    /// <param name="steps">From the present value up to it.</param>
    protected abstract bool Place(RectTransform mark, int value, float steps);

    /// <summary>A copy stands for another value from now on.</summary>
    protected abstract void Dress(Copy mark, int value);

    protected sealed class Copy(RectTransform place)
    {
        public readonly RectTransform Place = place;
        public readonly CanvasGroup Group = place.GetComponent<CanvasGroup>()!;
        public readonly Text[] Labels = [.. place.WorldObject.GetComponentsInChildren<Text>()];
        public readonly Image[] Lines = [.. place.WorldObject.GetComponentsInChildren<Image>()];
        public int? Index;
    }
}
