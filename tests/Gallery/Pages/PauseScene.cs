/*
 * Opens PausePage first and resumes time only afterwards.
 */
namespace Gallery.Pages;

public sealed class PauseScene() : PageScene("PausePage", "A paused flight")
{
    protected override void Show(string page)
    {
        base.Show(page);
        Zarn.TimeEx.ResumeTime(); // the gallery goes on
    }
}
