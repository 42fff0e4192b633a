namespace UIBinding;

/// <summary>The model of one item of a list.</summary>
public class ItemContext : Context
{
    public Action<ItemContext>? OnItemClick;

    /// <summary>Where it was last put into a list. Items before it that come or go later don't count.</summary>
    public int PositionIndex { get; set; }

    /// <summary>What click bindings of an item call.</summary>
    public void ClickItem()
    {
        OnItemClick?.Invoke(this);
        Click();
    }

    public virtual void Click() { }
}
