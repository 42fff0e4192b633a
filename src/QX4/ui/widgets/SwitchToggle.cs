/// <summary>A toggle with a knob that slides from one side to the other.</summary>
public class SwitchToggle : Toggle
{
    const float SlideSeconds = 0.12f;
    const float Margin = 3;

    float place; // 0 off, 1 on

    [Stored] public RectTransform? Knob;
    [Stored] public Color OffColor = Color.Gray;
    [Stored] public Color OnColor = Color.White;

    protected override void ShowValue(bool isInstant)
    {
        base.ShowValue(isInstant);
        if (isInstant) place = IsChecked ? 1 : 0;
        // A zero step only redraws colour and knob at the present place; unless the change is
        // instant, OnLateUpdate then does the sliding.
        Slide(0);
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        // Exact comparison works because MoveTowards lands on 0 or 1 without overshooting.
        // Unscaled time ignores the time scale.
        if (place != (IsChecked ? 1 : 0)) Slide(Time.UnscaledDelta / SlideSeconds);
    }

    void Slide(float step)
    {
        place = Mathx.MoveTowards(place, IsChecked ? 1 : 0, step);
        if (TargetGraphic.Exists()) TargetGraphic.Color = Color.Lerp(OffColor, OnColor, place);
        if (!Knob.Exists()) return;
        // For a width of 60 and a knob of 24, room is 30, so X runs from 3 to 33.
        var room = RectTransform.Rect.Width - Knob.Rect.Width - 2 * Margin;
        Knob.AnchoredPosition = new Vector2(Margin + room * place, 0);
    }
}
