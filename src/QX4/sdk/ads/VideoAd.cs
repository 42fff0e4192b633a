namespace Zarn;

/// <summary>Base of video ads. Destroying it removes its listeners.</summary>
public abstract class VideoAd : Ad
{
    protected override void OnDestroyed() => OnAdAvailabilityChange = null;
}
