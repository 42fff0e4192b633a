namespace VistaExtend;

/// <summary>A dropdown that asks before it opens, and reports when its list opens and closes.</summary>
public class AdvancedDropdown : Dropdown
{
    /// <summary>Returning false keeps the list closed.</summary>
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
