/*
 * Carries an option index both ways: ApplyNewValue writes the model's number to the dropdown, and
 * ApplyVal sends the player's choice back with SetValue. isValueChangeFromMode tells the two
 * apart, so a write from the model isn't returned as input.
 */
namespace UIBinding;

/// <summary>Two-way binding of a dropdown's selected option.</summary>
public class VistaDropdownBinding : NumericBinding
{
    [Stored] public Dropdown? Dropdown;

    /// <summary>The last value from the model.</summary>
    public double Val;

    bool isValueChangeFromMode;

    protected override void FindWidgets()
    {
        FindWidget(ref Dropdown);
        if (Dropdown.Exists()) Dropdown.OnValueChanged.AddListener(ApplyVal);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Dropdown.Exists()) Dropdown.OnValueChanged.RemoveListener(ApplyVal);
    }

    protected override void ApplyNewValue(double val)
    {
        Val = val;
        if (!Dropdown.Exists()) return;
        isValueChangeFromMode = true;
        // The cast cuts off the fraction: 2.7 selects option 2.
        Dropdown.Value = (int)val;
        isValueChangeFromMode = false;
    }

    void ApplyVal(int index)
    {
        if (!isValueChangeFromMode) SetValue(index);
    }
}
