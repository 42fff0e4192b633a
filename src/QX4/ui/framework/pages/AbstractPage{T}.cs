using UIBinding;

/// <summary>A page that shows a model of its own instead of itself.</summary>
public abstract class AbstractPage<T> : AbstractPage where T : AbstractMode
{
    /// <summary>Made with the page, unless it is there already.</summary>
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
