namespace VistaExtend;

/// <summary>A dropdown that can refuse to open, and reports when its list opens and closes.</summary>
public class AdvancedDropdown : Dropdown
{
    /// <summary>Called before the list opens. Return false to keep it closed.</summary>
    public Func<bool>? OnClick;

    [Stored] public DropdownListVisibleEvent onDropdownListVisible = new();

    public override void OnPointerClick(PointerEvent pointer) => OnSubmit();

    public override void OnSubmit()
    {
        if (OnClick?.Invoke() != false) Show();
    }

    protected override WorldObject CreateBlocker(Canvas root)
    {
        onDropdownListVisible.Raise(true);
        return base.CreateBlocker(root);
    }

    protected override void DestroyBlocker(WorldObject blocker)
    {
        onDropdownListVisible.Raise(false);
        base.DestroyBlocker(blocker);
    }

    protected override void OnDestroyed()
    {
        OnClick = null;
        OnValueChanged.RemoveAllListeners();
        base.OnDestroyed();
    }
}
