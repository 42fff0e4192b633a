namespace Zarn;

/// <summary>Base of video ads. Destroying it removes its listeners.</summary>
[PublicApi]
public abstract class VideoAd : Ad
{
    protected override void OnDestroyed() => OnAdAvailabilityChange = null;
}
