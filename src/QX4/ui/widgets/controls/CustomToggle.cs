using Zarn;

/// <summary>A toggle that clicks.</summary>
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

    /// <summary>Listeners of the template learn that it is switched off for good.</summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        OnValueChanged.RemoveAllListeners();
        OnValueChanged.Raise(false);
    }
}
