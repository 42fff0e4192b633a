namespace Zarn;

/// <summary>The course as a strip of degrees that slides past its middle.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class CourseTape : SceneBehaviour
{
    const int Step = 10; // degrees between two marks

    static readonly string[] names = [.. Enumerable.Range(0, 360 / Step).Select(NameOf)];

    /// <summary>Copied for each mark; has a text "Label".</summary>
    [Stored] public RectTransform Mark;

    /// <summary>Canvas units of a degree.</summary>
    [Stored] public float DegreeWidth = 7;

    [Stored] public Color PlainColor = Color.White;
    [Stored] public Color MainColor = Color.White;

    readonly List<(RectTransform Place, Text Label)> marks = [];
    int shownFirst = int.MinValue;

    protected override void OnStart()
    {
        var count = (int)(((RectTransform)Transform).Rect.Size.X / DegreeWidth / Step) + 2;
        for (var i = 0; i < count; i++)
        {
            var place = i == 0 ? Mark : Engine.Instantiate(Mark, Transform);
            marks.Add((place, place.Find("Label")!.GetComponent<Text>()!));
        }
    }

    protected override void OnLateUpdate()
    {
        var plane = FightOperateController.Inst.playerPlaneAction;
        if (!plane.Exists()) return;
        var forward = plane.Transform.Forward;
        var heading = MathF.Atan2(forward.X, forward.Z) * Mathx.RadToDeg;
        var first = (int)MathF.Ceiling(heading / Step - marks.Count / 2f);
        for (var i = 0; i < marks.Count; i++)
            marks[i].Place.AnchoredPosition = marks[i].Place.AnchoredPosition with { X = ((first + i) * Step - heading) * DegreeWidth };

        if (first == shownFirst) return;
        shownFirst = first;
        for (var i = 0; i < marks.Count; i++)
        {
            var index = ((first + i) % names.Length + names.Length) % names.Length;
            (marks[i].Label.text, marks[i].Label.Color) = (names[index], index % 9 == 0 ? MainColor : PlainColor);
        }
    }

    static string NameOf(int index) => (index * Step) switch { 0 => "N", 90 => "E", 180 => "S", 270 => "W", var degrees => $"{degrees:000}" };
}
