namespace OrrinEngine;

/// <summary>Raises an event when it is clicked or confirmed.</summary>
public class Button : Selectable, IPointerClickHandler, ISubmitHandler
{
    [Stored] public UiEvent OnClick { get; set; } = new();

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == MouseButton.Left) Press();
    }

    public virtual void OnSubmit() => Press();

    /// <summary>What a click does; nothing while it isn't interactable.</summary>
    protected virtual void Press()
    {
        if (IsOn && IsInteractable()) OnClick.Raise();
    }
}
