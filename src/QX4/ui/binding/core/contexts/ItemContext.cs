namespace UIBinding;

/// <summary>Base of the models of list items.</summary>
public class ItemContext : Context
{
    public Action<ItemContext>? OnItemClick;

    /// <summary>The item's index when it was last added to a list. It isn't updated when earlier items come or go.</summary>
    public int PositionIndex { get; set; }

    /// <summary>Called by the click bindings of an item.</summary>
    public void ClickItem()
    {
        OnItemClick?.Invoke(this);
        Click();
    }

    public virtual void Click() { }
}
