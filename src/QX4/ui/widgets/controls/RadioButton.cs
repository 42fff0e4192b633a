namespace VistaExtend;

/// <summary>Keeps exactly one of the toggles among its direct children on. Toggles that are added later have no index.</summary>
public class RadioButton : ToggleGroup
{
    public RadioEvent onValueChanged = new();

    /// <summary>Only used by pages.</summary>
    [Stored] public Button? button;

    readonly List<Toggle> toggles = [];

    /// <summary>Index of the active toggle; -1 for none. Setting an invalid index does nothing.</summary>
    public int ActiveIndex
    {
        get => toggles.FindIndex(static toggle => toggle.IsChecked);
        set
        {
            if (value < 0 || value >= toggles.Count) return;
            var chosen = toggles[value];
            chosen.IsChecked = true;

            // The group itself only reaches toggles that are shown.
            if (chosen.IsOn) return;
            foreach (var toggle in toggles) toggle.IsChecked = toggle == chosen;
        }
    }

    public void OnSelect(int index, bool select)
    {
        if (select) onValueChanged.Raise(index);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform.Child(i).GetComponent<Toggle>().OrNull() is { } toggle)
                toggles.Add(toggle);

        foreach (var toggle in toggles) toggle.IsChecked = toggle == toggles[0];
        foreach (var (index, toggle) in toggles.Index())
        {
            toggle.Group = this;
            toggle.OnValueChanged.AddListener(isOn => OnSelect(index, isOn));
        }

        AllowSwitchOff = false;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        onValueChanged.RemoveAllListeners();
    }
}
