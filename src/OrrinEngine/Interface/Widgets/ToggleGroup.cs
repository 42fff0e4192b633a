namespace OrrinEngine;

/// <summary>Lets at most one of its toggles be on, and exactly one unless <see cref="AllowSwitchOff"/> is set.</summary>
public class ToggleGroup : SceneBehaviour
{
    readonly List<Toggle> toggles = [];

    /// <summary>A click on the toggle that is on switches it off.</summary>
    [Stored] public bool AllowSwitchOff { get; set; }

    /// <summary>Those that are active, in the order in which they came.</summary>
    public IReadOnlyList<Toggle> Toggles => toggles;

    /// <summary>The toggle that is on.</summary>
    public Toggle? Active => toggles.Find(static toggle => toggle.IsChecked);

    /// <summary>Toggles do it themselves when they are switched on or get their group.</summary>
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

    /// <summary>Without permission to be empty, the first toggle is switched on before the first frame.</summary>
    protected internal override void OnStart()
    {
        if (!AllowSwitchOff && toggles.Count > 0 && !Active.Exists()) toggles[0].IsChecked = true;
    }
}
