namespace Zarn;

/// <summary>Base of endless scales. A few copies of a mark are recycled for the values near the current one, and fade out with their distance.</summary>
public abstract class MarkRow : SceneBehaviour
{
    /// <summary>The template of a mark, with a canvas group and labels for its number.</summary>
    [Stored] public RectTransform Mark;

    /// <summary>Difference between two marks in the scale's unit.</summary>
    [Stored] public int Step = 10;

    /// <summary>Distance from the current value at which marks are invisible, in steps.</summary>
    [Stored] public float Reach = 3;

    /// <summary>The last part of that distance, over which marks fade out, in steps.</summary>
    [Stored] public float Fading = 0.6f;

    /// <summary>Space in the centre for the current number, in steps to each side.</summary>
    [Stored] public float Gap;

    Copy[] copies = [];

    /// <summary>Sets the value in the centre.</summary>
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

    /// <summary>Positions the mark of a value. False if it has no place.</summary>
    /// <param name="steps">The number of steps from the present value up to the mark.</param>
    protected abstract bool Place(RectTransform mark, int value, float steps);

    /// <summary>Sets the value of a recycled mark.</summary>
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
