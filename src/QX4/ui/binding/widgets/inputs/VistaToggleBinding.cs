/*
 * Links a toggle to a bound condition: ApplyNewValue sets the check mark, and ApplyVal writes the
 * player's click back. As in the other two-way inputs, isValueChangeFromMode keeps the model's own
 * change from coming back as a click.
 */
namespace UIBinding;

/// <summary>Two-way binding of a toggle. The player can change only bool values without a comparison.</summary>
public class VistaToggleBinding : BooleanBinding
{
    [Stored] public Toggle? Toggle;

    bool isValueChangeFromMode;

    protected override void FindWidgets()
    {
        FindWidget(ref Toggle);
        if (Toggle.Exists()) Toggle.OnValueChanged.AddListener(ApplyVal);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Toggle.Exists()) Toggle.OnValueChanged.RemoveListener(ApplyVal);
    }

    protected override void ApplyNewValue(bool newValue)
    {
        // While IgnoreChanges is set, the toggle keeps its present state.
        if (!Toggle.Exists() || IgnoreChanges) return;
        isValueChangeFromMode = true;
        Toggle.IsChecked = newValue;
        isValueChangeFromMode = false;
    }

    void ApplyVal(bool isOn)
    {
        if (!isValueChangeFromMode) WriteBack(() => ApplyInputValue(isOn));
    }
}
