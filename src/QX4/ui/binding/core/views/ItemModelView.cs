namespace UIBinding;

/// <summary>The root of a list item's view. Recycled views show one item after another.</summary>
public sealed class ItemModelView : ModelView
{
    [Stored] public BaseBinding[] CachedBindings = [];

    bool isShown; // its bindings follow the item already

    /// <summary>Shows an item. Resolved paths are cached by index, which makes returning to an item cheap.</summary>
    public void SetContext(ItemContext c, int index)
    {
        if (isShown && Context == c && CachePathPrefix == index) return;
        Context = c;
        CachePathPrefix = index;
        isShown = true;
        if (CachedBindings.Length == 0) CacheBinding();
        foreach (var binding in CachedBindings)
        {
            if (!binding.Exists() || binding.Climbs) continue;
            binding.ModelView = this;
            binding.UpdateBinding();
        }
    }

    public override void ClearCache()
    {
        base.ClearCache();
        isShown = false;
    }

    public void CacheBinding() => CachedBindings = [.. WorldObject.GetComponentsInChildren<BaseBinding>(includeInactive: true)];

    public void EnableBinding() => Toggle(true);

    public void DisableBinding() => Toggle(false);

    void Toggle(bool value)
    {
        foreach (var binding in WorldObject.GetComponentsInChildren<BaseBinding>(includeInactive: true)) binding.Enabled = value;
    }
}
