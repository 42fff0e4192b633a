namespace Zarn;

/// <summary>What the game uses of the Pangle SDK. All callbacks come on the main thread.</summary>
public interface IPangleSdk
{
    bool IsReady { get; }

    /// <param name="started">Gets whether the start succeeded, and a message.</param>
    void Start(PangleConfig config, Action<bool, string?> started);

    /// <param name="failed">Gets a message.</param>
    void LoadRewardVideo(PangleSlot slot, Action<IPangleVideo> loaded, Action<string?> failed);
}
