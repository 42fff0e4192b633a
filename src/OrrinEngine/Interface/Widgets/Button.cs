namespace OrrinEngine;

/// <summary>A button. It raises an event when it is clicked or confirmed.</summary>
public class Button : Selectable, IPointerClickHandler, ISubmitHandler
{
    [Stored] public UiEvent OnClick { get; set; } = new();

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == MouseButton.Left) Press();
    }

    public virtual void OnSubmit() => Press();

    /// <summary>Clicks the button, if it is interactable.</summary>
    protected virtual void Press()
    {
        if (IsOn && IsInteractable()) OnClick.Raise();
    }
}
