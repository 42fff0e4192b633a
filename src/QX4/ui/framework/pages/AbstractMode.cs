using UIBinding;

/// <summary>The model of a page.</summary>
public abstract class AbstractMode(AbstractPage page) : Context
{
    public readonly AbstractPage Page = page;

    public virtual void OnTapClose() => HidePage();

    public void HidePage(bool eraseOnPathPoint = true)
    {
        if (Page.Exists()) Page.Hide(eraseOnPathPoint);
    }
}
