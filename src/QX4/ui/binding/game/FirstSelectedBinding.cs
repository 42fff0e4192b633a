namespace UIBinding;

/// <summary>While its value is true, keyboard and gamepad navigation starts at its widget when the page becomes the topmost one.</summary>
public class FirstSelectedBinding : BooleanBinding
{
    protected override void ApplyNewValue(bool newValue)
    {
        if (newValue && GetComponentInParent<AbstractPage>(includeInactive: true).OrNull() is { } page) page.FirstSelected = GetComponent<Selectable>();
    }
}
