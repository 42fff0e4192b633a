namespace Zarn;

/// <summary>A cannon's trigger, as both brains work it: a fixed rate of fire, and the burst announced before its first shot.</summary>
struct AICannonTrigger
{
    const float CannonFireRateTime = 0.2f;

    AITimer nextShot;
    bool isFiring;

    /// <summary>Keeps the trigger pressed. Call it in every frame of a burst.</summary>
    public void Hold(AIPlaneAction plane)
    {
        if (!nextShot.Every(CannonFireRateTime)) return;
        if (!isFiring) plane.CannonFireStart(plane.CannonProperty!.HotTime, CannonFireRateTime);
        isFiring = true;
        plane.CannonFire();
    }

    public void Release(AIPlaneAction plane)
    {
        if (isFiring) plane.CannonFireStop();
        this = default;
    }
}
