namespace Zarn;

/// <summary>The pitch ladder: horizontal lines ahead of the plane that show how steeply it climbs or dives. Its rectangle covers the picture.</summary>
public class PitchLadder : MarkRow
{
    // Halves of a rung: at the horizon, above and below it.
    [Stored] public Sprite? Level;
    [Stored] public Sprite? Above;
    [Stored] public Sprite? Below;

    Vector3 origin;
    float course;

    public void Show(Transform plane)
    {
        (origin, course) = (plane.Position, ThirdControl.CourseOf(plane.Forward));
        Show(ThirdControl.PitchOf(plane.Forward));
    }

    protected override bool Place(RectTransform mark, int value, float steps)
    {
        if (Math.Abs(value) >= 90) return false;
        var turn = Mathx.Euler(-value, course, 0);
        if (PlaceOf(Vector3.UnitZ, turn) is not { } middle || PlaceOf(new Vector3(0.1f, 0, 1), turn) is not { } right) return false;
        mark.AnchoredPosition = middle;
        mark.LocalEuler = new Vector3(0, 0, MathF.Atan2(right.Y - middle.Y, right.X - middle.X) * Mathx.RadToDeg);
        return true;
    }

    protected override void Dress(Copy mark, int value)
    {
        foreach (var label in mark.Labels) label.text = value == 0 ? "" : Figures.Of(value);
        foreach (var half in mark.Lines) half.Sprite = value == 0 ? Level : value > 0 ? Above : Below;
    }

    Vector2? PlaceOf(Vector3 direction, Quaternion turn) => ((RectTransform)Transform).PlaceOf(origin + Vector3.Transform(direction, turn) * NoseMarks.Far);
}
