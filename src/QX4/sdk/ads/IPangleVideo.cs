namespace Zarn;

/// <summary>A rewarded video that is ready to be shown, once.</summary>
public interface IPangleVideo
{
    /// <param name="rewarded">The player has earned the reward.</param>
    /// <param name="closed">The player has closed the video.</param>
    void Show(Action rewarded, Action closed);
}
