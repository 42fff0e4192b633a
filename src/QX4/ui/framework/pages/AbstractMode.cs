/*
 * Ties a binding context to one page and hides it on request, by default also erasing it from the
 * current history step.
 */
using UIBinding;

/// <summary>Base of page models.</summary>
public abstract class AbstractMode(AbstractPage page) : Context
{
    public readonly AbstractPage Page = page;

    public virtual void OnTapClose() => HidePage();

    public void HidePage(bool eraseOnPathPoint = true)
    {
        // A destroyed page is skipped, so a model may outlive its page.
        if (Page.Exists()) Page.Hide(eraseOnPathPoint);
    }
}
