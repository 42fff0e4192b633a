namespace VistaExtend;

/// <summary>A toggle that asks before it switches.</summary>
public class AdvancedToggle : CustomToggle
{
    /// <summary>Returning false vetoes the click.</summary>
    public Func<bool>? OnClick;

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == MouseButton.Left) OnSubmit();
    }

    public override void OnSubmit()
    {
        if (OnClick?.Invoke() != false) InternalToggle();
    }
}
