using Zarn;

/// <summary>A toggle that plays a click sound.</summary>
public class CustomToggle : Toggle
{
    public override void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == MouseButton.Left) InternalToggle();
    }

    public void InternalToggle()
    {
        if (!IsOn || !IsInteractable()) return;
        PlaySound();
        IsChecked = !IsChecked;
    }

    protected virtual void PlaySound() => UnitsAudioHelper.PlayWidgetClip("BtnClip01");

    /// <summary>Notifies the template's listeners that the toggle is off.</summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        OnValueChanged.RemoveAllListeners();
        OnValueChanged.Raise(false);
    }
}
