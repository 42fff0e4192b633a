using UIBinding;

/// <summary>Base of pages with a separate model.</summary>
public abstract class AbstractPage<T> : AbstractPage where T : AbstractMode
{
    /// <summary>The page's model, created with the page if necessary.</summary>
    public T? StandardModel;

    private protected override IContext? GetModel()
    {
        try
        {
            return StandardModel ??= (T)Activator.CreateInstance(typeof(T), this)!;
        }
        catch (Exception error)
        {
            Log.Exception(error, WorldObject);
            return null;
        }
    }
}
