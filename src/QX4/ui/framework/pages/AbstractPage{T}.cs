/// <summary>A page that shows a model of its own instead of itself.</summary>
public abstract class AbstractPage<T> : AbstractPage where T : AbstractMode
{
    /// <summary>Made with the page, unless it is there already.</summary>
    public T? StandardModel;

    protected override void OnCreated()
    {
        if (!View.Exists()) return;
        try
        {
            StandardModel ??= (T)Activator.CreateInstance(typeof(T), this)!;
            View.SetContext(StandardModel);
        }
        catch (Exception error)
        {
            Log.Exception(error, WorldObject);
        }
    }
}
