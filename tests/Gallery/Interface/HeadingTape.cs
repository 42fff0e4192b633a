/*
 * Draws a compass strip that swings slightly around 276 degrees. OnCreated builds the 14 marks
 * once, a label on every second one; OnUpdate slides the same marks along and gives them new
 * degrees.
 */
using static Gallery.Interface.Look;

namespace Gallery.Interface;

/// <summary>The course as a strip of degrees.</summary>
sealed class HeadingTape : SceneBehaviour
{
    const float Width = 9.6f; // of a degree

    readonly List<(RectTransform Mark, Text? Label)> marks = [];
    int? shownFirst;

    protected override void OnCreated()
    {
        WorldObject.AddComponent<RectMask>().Radius = 15;
        for (var i = 0; i < 14; i++)
        {
            var mark = Transform.Area(Middle, 0, 0, 60, 66);
            mark.Image(null, Hud, Bottom, 0, 9, 2, i % 2 == 0 ? 21 : 12);
            marks.Add((mark, i % 2 == 0 ? mark.Label("", 22, Hud, Top, 0, -4, title: true).Outlined() : null));
        }
    }

    protected override void OnUpdate()
    {
        var heading = 276 + MathF.Sin(Time.Now) * 0.4f;
        // At 276 this gives 240, so the marks run from 240 to 305 and reach past both ends of the
        // 528-wide strip.
        var first = (int)MathF.Floor(heading / 10) * 10 - 30;
        var hasTurned = first != shownFirst;
        shownFirst = first;
        for (var i = 0; i < marks.Count; i++)
        {
            var degrees = first + i * 5;
            marks[i].Mark.AnchoredPosition = new Vector2((degrees - heading) * Width, 0);
            var label = marks[i].Label;
            // Positions change every frame, but texts only when the first mark moves on by a step
            // of ten degrees.
            if (!hasTurned || !label.Exists()) continue;
            label.text = ((degrees + 360) % 360) switch { 0 => "N", 90 => "E", 180 => "S", 270 => "W", var other => $"{other / 10:00}" };
            label.Color = degrees % 90 == 0 ? Warning : Hud;
        }
    }
}
