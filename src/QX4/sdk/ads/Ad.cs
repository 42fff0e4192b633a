using Zarn.GameFramework;

namespace Zarn;

/// <summary>Base of components that show ads.</summary>
public abstract class Ad : SceneBehaviour
{
    /// <summary>Called when <see cref="IsAdAvailable"/> may have changed.</summary>
    public Action? OnAdAvailabilityChange;

    public string UserId => $"{Identifys.UserId}:{GameConfig.Region}";

    public abstract void PlayAd();

    public abstract bool IsAdAvailable();

    public abstract void RequestAd();
}
