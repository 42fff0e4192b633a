namespace UIBinding;

/// <summary>Shows or hides its object.</summary>
public class ActiveBinding : BooleanBinding
{
    protected override void ApplyNewValue(bool newValue)
    {
        if (this.Exists()) WorldObject.SetActive(newValue);
    }
}
