namespace Zarn;

/// <summary>The functions of the Pangle SDK that the game uses. All callbacks run on the main thread.</summary>
public interface IPangleSdk
{
    bool IsReady { get; }

    /// <param name="started">Gets whether the start succeeded, and a message.</param>
    void Start(PangleConfig config, Action<bool, string?> started);

    /// <param name="failed">Gets a message.</param>
    void LoadRewardVideo(PangleSlot slot, Action<IPangleVideo> loaded, Action<string?> failed);
}
