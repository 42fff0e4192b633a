namespace Zarn;

/// <summary>A loaded rewarded video. It can be shown once.</summary>
public interface IPangleVideo
{
    /// <param name="rewarded">The player has earned the reward.</param>
    /// <param name="closed">The player has closed the video.</param>
    void Show(Action rewarded, Action closed);
}
