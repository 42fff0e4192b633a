/*
 * Shows a scale that slides past a fixed plate with the current reading. Set builds the rows and
 * the plate; OnUpdate then sways the value and places the same nine rows around the nearest mark.
 */
using static Gallery.Interface.Look;

namespace Gallery.Interface;

/// <summary>A scale that moves past its reading: speed or height.</summary>
sealed class SampleTape : SceneBehaviour
{
    const float Step = 57;
    /// <summary>
    /// Rows on each side of the nearest mark. That mark is at most half a step off, so the rows
    /// reach at least 3.5 * 57 = 199.5, past the window's 195.
    /// </summary>
    const int Half = 4;

    readonly List<(RectTransform Row, Text Label)> rows = [];
    Text reading = null!;
    float value;
    float interval;
    float? shownValue;

    /// <summary>
    /// Call it once and before the first update, which writes to the reading created here.
    /// </summary>
    public void Set(string unit, float value, float interval, bool isRight)
    {
        (this.value, this.interval) = (value, interval);
        var window = Transform.Area(Middle, 0, 0, 120, 390);
        window.WorldObject.AddComponent<RectMask>().Radius = 6;
        var side = isRight ? Left : Right;
        for (var i = -Half; i <= Half; i++)
        {
            var row = window.Area(Middle, 0, 0, 120, 30);
            row.Image(null, Hud, side, 0, 0, 15, 2);
            rows.Add((row, row.Label("", 24, Hud, side, isRight ? 24 : -24, 0, title: true).Outlined()));
        }

        var plate = Transform.Image("Round", Color.Parse("#04101AD9"), Middle, 0, 0, 138, 51);
        plate.PixelsPerUnitMultiplier = 2;
        plate.Transform.Image("RoundFrame", Hud, Middle, 0, 0, 0, 0).PixelsPerUnitMultiplier = 2;
        reading = plate.Transform.Label("", 36, Hud, Middle, 0, 0, title: true);
        Transform.Label(unit, 21, Hud, Middle, 0, 241, spacing: 1.5f).Outlined();
    }

    protected override void OnUpdate()
    {
        var shown = value + MathF.Sin(Time.Now * 0.4f) * interval * 0.3f;
        var hasChanged = MathF.Round(shown) != shownValue;
        shownValue = MathF.Round(shown);
        // The space in the format parts the thousands, as in 12 450; below 1000 it is left in
        // front and trimmed.
        if (hasChanged) reading.text = $"{shown:# ##0}".Trim();
        var nearest = MathF.Round(shown / interval);
        for (var i = 0; i < rows.Count; i++)
        {
            var mark = (nearest + i - Half) * interval;
            var y = (mark - shown) / interval * Step;
            rows[i].Row.AnchoredPosition = new Vector2(0, y);
            // Labels near the plate are blanked. At 871.6 the marks 850 and 900 lie at about -25
            // and 32 and stay empty, while 800 at -82 is shown.
            if (hasChanged) rows[i].Label.text = MathF.Abs(y) < 42 ? "" : $"{mark:0}";
        }
    }
}
