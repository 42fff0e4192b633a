namespace Zarn;

/// <summary>The sound of a cannon, on its muzzle flash. The player's own cannon has a closer sound, with an echo at the end.</summary>
public class CannonSound : SoundLoop
{
    bool isOwn;
    bool hasFired;

    protected override void OnStart()
    {
        var keeper = WorldObject.GetComponentInParent<PlaneHierarchyKeeper>();
        if (keeper.OrNull()?.GunFire2.OrNull() == Transform) Enabled = false; // the first gun sounds for both
        isOwn = keeper is PlayerPlaneHierarchyKeeper;
        if (!isOwn) return;
        Use("CannonOwn");
        Source.Positioned = false;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        hasFired = true;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (isOwn && hasFired && !WorldObject.ActiveSelf) UnitsAudioHelper.PlayUIClip("CannonEcho"); // not when the whole plane goes
        hasFired = false;
    }
}
