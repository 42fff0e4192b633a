namespace OrrinEngine;

/// <summary>A group of toggles of which exactly one is on, or at most one with <see cref="AllowSwitchOff"/>.</summary>
public class ToggleGroup : SceneBehaviour
{
    readonly List<Toggle> toggles = [];

    /// <summary>Lets the player switch off the toggle that is on.</summary>
    [Stored] public bool AllowSwitchOff { get; set; }

    /// <summary>The active toggles, in the order in which they joined.</summary>
    public IReadOnlyList<Toggle> Toggles => toggles;

    /// <summary>The toggle that is on.</summary>
    public Toggle? Active => toggles.Find(static toggle => toggle.IsChecked);

    /// <summary>Adds a toggle. Toggles call it themselves when they are enabled or get their group.</summary>
    public virtual void Register(Toggle toggle)
    {
        if (toggles.Contains(toggle)) return;
        toggles.Add(toggle);
        if (toggle.IsChecked) SwitchOffOthers(toggle, notify: true);
    }

    public virtual void Unregister(Toggle toggle) => toggles.Remove(toggle);

    public virtual bool CanSwitchOff(Toggle toggle)
    {
        if (AllowSwitchOff) return true;
        foreach (var other in toggles)
            if (other != toggle && other.IsChecked)
                return true;

        return false;
    }

    internal void SwitchOffOthers(Toggle except, bool notify)
    {
        for (var i = 0; i < toggles.Count; i++)
        {
            if (toggles[i] == except) continue;
            if (notify)
                toggles[i].IsChecked = false;
            else
                toggles[i].SetWithoutNotify(false);
        }
    }

    /// <summary>Switches the first toggle on before the first frame, unless the group may be empty.</summary>
    protected internal override void OnStart()
    {
        if (!AllowSwitchOff && toggles.Count > 0 && !Active.Exists()) toggles[0].IsChecked = true;
    }
}
