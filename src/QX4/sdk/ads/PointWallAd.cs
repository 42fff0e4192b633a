namespace Zarn;

/// <summary>A wall of offers that pay in game money. It forgets its listeners when it goes.</summary>
public abstract class PointWallAd : Ad
{
    protected override void OnDestroyed() => OnAdAvailabilityChange = null;
}
