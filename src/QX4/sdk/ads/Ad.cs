using Zarn.GameFramework;

namespace Zarn;

/// <summary>Base of components that show ads.</summary>
public abstract class Ad : SceneBehaviour
{
    /// <summary>Called when <see cref="IsAdAvailable"/> may have changed.</summary>
    public Action? OnAdAvailabilityChange;

    public string UserId => $"{Identifys.UserId}:{GameConfig.Region}";

    [PublicApi]
    public abstract void PlayAd();

    [PublicApi]
    public abstract bool IsAdAvailable();

    [PublicApi]
    public abstract void RequestAd();
}
