/*
 * Choices for AbstractProgressBar.Direction, which is Horizontal unless set, as that is 0.
 */
namespace UIBinding;

public enum ProgressBarDirection
{
    Horizontal = 0,
    Vertival = 1,
}
