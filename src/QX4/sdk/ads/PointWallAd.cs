namespace Zarn;

/// <summary>Base of offer walls, which pay in game currency. Destroying it removes its listeners.</summary>
public abstract class PointWallAd : Ad
{
    protected override void OnDestroyed() => OnAdAvailabilityChange = null;
}
