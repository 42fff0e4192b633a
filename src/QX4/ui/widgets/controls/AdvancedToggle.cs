namespace VistaExtend;

/// <summary>A toggle that can refuse to switch.</summary>
public class AdvancedToggle : CustomToggle
{
    /// <summary>Called when the toggle is clicked. Return false to refuse the change.</summary>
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
