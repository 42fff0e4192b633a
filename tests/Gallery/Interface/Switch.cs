/*
 * Draws a toggle as a sliding knob with a word beside it. ShowValue updates the word and, if
 * instant, the knob; otherwise OnLateUpdate moves the knob there through Slide, frame by frame.
 */
namespace Gallery.Interface;

/// <summary>A toggle whose knob slides from one side to the other.</summary>
sealed class Switch : Toggle
{
    const float SlideSeconds = 0.12f;

    float place; // 0 off, 1 on

    [Stored] public Image? Knob { get; set; }

    [Stored] public Text? Word { get; set; }

    protected override void ShowValue(bool isInstant)
    {
        if (isInstant) place = IsChecked ? 1 : 0;
        if (Word.Exists()) (Word.text, Word.Color) = IsChecked ? ("ON", Look.Accent) : ("OFF", Look.Muted);
        // A step of 0 moves nothing but repaints colour and knob at the current place.
        Slide(0);
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        // The step is a share of the way: a frame of 0.03 s moves 0.25. Unscaled time keeps it
        // going while the game is paused.
        if (place != (IsChecked ? 1 : 0)) Slide(Time.UnscaledDelta / SlideSeconds);
    }

    void Slide(float step)
    {
        place = Mathx.MoveTowards(place, IsChecked ? 1 : 0, step);
        if (TargetGraphic.Exists()) TargetGraphic.Color = Color.Lerp(Look.Track, Color.Parse("#1C9CC0"), place);
        if (!Knob.Exists()) return;
        // Leaves 3 at each end: 78 - 33 - 6 = 39, so the knob travels from 3 to 42.
        var room = RectTransform.Rect.Width - Knob.RectTransform.Rect.Width - 6;
        Knob.RectTransform.AnchoredPosition = new Vector2(3 + room * place, 0);
    }
}
