namespace Zarn.ZarnID;

/// <summary>Keyboard and gamepad control for the topmost screen. It belongs on the root of each screen that takes clicks.</summary>
public class ZarnIDKeys : SceneBehaviour
{
    static readonly List<ZarnIDKeys> open = []; // the topmost comes last

    /// <summary>The widgets that can be selected first. The first visible one is.</summary>
    [Stored] public List<Selectable> First = [];

    /// <summary>The button that Enter presses when no field is empty. Before that, Enter moves to the next empty field.</summary>
    [Stored] public Button? Main;

    /// <summary>The buttons that Escape can press. The first visible one is used.</summary>
    [Stored] public List<Button> Leave = [];

    WorldObject? last; // what was selected before another screen opened
    bool wasTop;
    bool wasListOpen;

    /// <summary>True while any such screen is open. Pages below should then ignore the keyboard.</summary>
    public static bool IsAnyOpen => open.Count > 0;

    /// <summary>Sets the widget that is selected when this screen is the topmost one again.</summary>
    public void ReturnTo(Selectable widget) => last = widget.WorldObject;

    protected override void OnEnabled() => open.Add(this);

    protected override void OnDisabled() => open.Remove(this);

    protected override void OnUpdate()
    {
        if (!wasTop || open[^1] != this || !EventSystem.Navigates) return;
        var field = EventSystem.IsTyping ? EventSystem.Selected.OrNull()?.GetComponent<InputField>().OrNull() : null;
        var isOnForm = field.Exists() || !EventSystem.Selected.Exists(); // a click beside all widgets leaves none selected
        if (isOnForm && !Input.HasAlt && (Input.WasPressed(Key.Enter) || Input.WasPressed(Key.PadEnter))) GoOn(field);

        // an open list and a half-typed text take the key first
        var isLeaving = Input.WasPressed(Key.Escape) || Input.WasPressed(GamepadButton.East);
        if (isLeaving && !wasListOpen && (!field.Exists() || field.Text == "")) Leave.Find(IsShown).OrNull()?.OnSubmit();
    }

    protected override void OnLateUpdate()
    {
        var isTop = open[^1] == this;
        var selected = EventSystem.Selected;
        wasListOpen = selected.Exists() && selected.GetComponent<DropdownItem>().Exists();
        if (isTop && !wasTop) EventSystem.Selected = last.Exists() && last.ActiveInScene ? last : First.Find(IsShown).OrNull()?.WorldObject;
        else if (isTop && selected.Exists() && selected.Transform.IsChildOf(Transform)) last = selected;
        wasTop = isTop;
    }

    void GoOn(InputField? field)
    {
        var empty = WorldObject.GetComponentsInChildren<InputField>().Find(other => other.Text == "" && other.IsInteractable());
        if (empty.Exists() && empty != field)
        {
            empty.Select();
            return;
        }

        if (IsShown(Main)) Main!.OnSubmit();
        if (field.Exists() && EventSystem.Selected == field.WorldObject) field.ActivateInputField(); // the player may have to mend it
    }

    static bool IsShown(Selectable? widget) => widget.Exists() && widget.IsOn && widget.IsInteractable();

    [ResetState]
    static void Reset() => open.Clear();
}
