namespace UIBinding;

/// <summary>While its value is true, keys and the gamepad start on its widget when the page comes to the top.</summary>
public class FirstSelectedBinding : BooleanBinding
{
    protected override void ApplyNewValue(bool newValue)
    {
        if (newValue && GetComponentInParent<AbstractPage>(includeInactive: true).OrNull() is { } page) page.FirstSelected = GetComponent<Selectable>();
    }
}
