namespace OrrinEngine;

/// <summary>A check box or switch that each click turns on or off.</summary>
public class Toggle : Selectable, IPointerClickHandler, ISubmitHandler
{
    [Stored] bool isChecked;
    [Stored] ToggleGroup? group;
    [Stored] Graphic? mark;

    /// <summary>Shown while the toggle is on.</summary>
    public Graphic? Mark
    {
        get => mark.OrNull();
        set
        {
            mark = value;
            ShowValue(isInstant: true);
        }
    }

    [Stored] public UiEvent<bool> OnValueChanged { get; set; } = new();

    /// <summary>True if the toggle is on. A change raises the event.</summary>
    public bool IsChecked
    {
        get => isChecked;
        set => Set(value, notify: true);
    }

    /// <summary>A group in which at most one toggle is on.</summary>
    public ToggleGroup? Group
    {
        get => group.OrNull();
        set
        {
            if (group.Exists()) group.Unregister(this);
            group = value;
            if (IsOn && value.Exists()) value.Register(this);
        }
    }

    public void SetWithoutNotify(bool value) => Set(value, notify: false);

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == MouseButton.Left) Press();
    }

    public virtual void OnSubmit() => Press();

    /// <summary>Clicks the toggle, if it is interactable.</summary>
    protected virtual void Press()
    {
        if (IsOn && IsInteractable()) IsChecked = !isChecked;
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        if (group.Exists()) group.Register(this);
        ShowValue(isInstant: true);
    }

    protected internal override void OnDisabled()
    {
        if (group.Exists()) group.Unregister(this);
        base.OnDisabled();
    }

    /// <summary>Updates the mark from the value.</summary>
    protected virtual void ShowValue(bool isInstant)
    {
        if (mark.Exists()) mark.Enabled = isChecked;
    }

    void Set(bool value, bool notify)
    {
        if (isChecked == value) return;
        if (!value && IsOn && group.Exists() && !group.CanSwitchOff(this)) return;
        isChecked = value;
        if (value && IsOn && group.Exists()) group.SwitchOffOthers(this, notify);
        ShowValue(isInstant: false);
        if (notify) OnValueChanged.Raise(value);
    }
}
