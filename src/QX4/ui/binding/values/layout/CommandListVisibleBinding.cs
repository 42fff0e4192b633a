namespace UIBinding;

/// <summary>Opens or closes the list of commands with an animation, also while the game is paused.</summary>
public class CommandListVisibleBinding : BooleanBinding
{
    const float OpenHeight = 265, ShutHeight = 0.01f, Seconds = 0.2f;

    [Stored] public RectTransform? CommandAreaRect;

    protected override void FindWidgets() => FindWidget(ref CommandAreaRect);

    protected override void ApplyNewValue(bool newValue)
    {
        if (CommandAreaRect.OrNull() is not { } area) return;
        Tweens.Kill(area);
        var size = area.Rect.Size with { Y = newValue ? OpenHeight : ShutHeight };
        if (MathF.Abs(area.Rect.Size.Y - size.Y) > 1) area.TweenSize(size, Seconds).SetClock(Clock.Unscaled);
    }
}
