namespace Zarn;

/// <summary>A video. It forgets its listeners when it goes.</summary>
public abstract class VideoAd : Ad
{
    protected override void OnDestroyed() => OnAdAvailabilityChange = null;
}
