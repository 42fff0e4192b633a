namespace Zarn;

/// <summary>Shows the muzzle flash of a cannon battery, and black bursts around its target. The bursts do no damage.</summary>
public class FlakDisplay : SceneBehaviour
{
    const int PuffsOfBurst = 7;

    LookRandom random;
    float nextBurstTime;

    [Stored] public UnitManager Battery;
    [Stored] public WorldObject MuzzleFlash;

    /// <summary>The particle system of the bursts, which is moved to each burst. Its particles have to stay in world space.</summary>
    [Stored] public ParticleSystem Bursts;

    /// <summary>The flash of a bursting shell; a child of <see cref="Bursts"/>.</summary>
    [Stored] public ParticleSystem Flash;

    /// <summary>Average seconds between two bursts.</summary>
    [Stored] public float Interval = 0.3f;

    /// <summary>Distance of the bursts from the target's flight path in metres.</summary>
    [Stored] public float Scatter = 70;

    protected override void OnCreated() => random = LookRandom.New();

    /// <summary>Activates the flash once, because it creates its sound source then, which would stall a frame in the fight.</summary>
    protected override void OnStart()
    {
        MuzzleFlash.SetActive(true);
        MuzzleFlash.SetActive(false);
    }

    protected override void OnLateUpdate()
    {
        var cannon = Battery.Action as CannonBatteryAction;
        var isFiring = cannon.Exists() && cannon.IsFiring && Battery.CanLocalUpdate;
        var opensFire = isFiring && !MuzzleFlash.ActiveSelf;
        MuzzleFlash.SetActive(isFiring);
        if (!isFiring) return;
        MuzzleFlash.Transform.Position = cannon!.GetCannonFirePosition();
        if (Time.Now < nextBurstTime && !opensFire) return;
        nextBurstTime = Time.Now + random.Around(Interval, 0.5f);

        // Ahead of the target, where its pilot sees them and flies through their smoke.
        var target = cannon.Target!;
        var place = target.Transform.Position + target.Transform.Forward * (target.GetSpeed() * random.Range(0.6f, 2)) + random.Direction * (Scatter * random.Range(0.6f, 1.4f));
        Bursts.Transform.Position = place;
        Bursts.Emit(PuffsOfBurst);
        Flash.Emit(1);
        if (!opensFire) return; // the flash has a sound loop; a new sound for every shell would cut the last ones off
        UnitsAudioHelper.PlayClip("ShipGun", Transform.Position);
        if (target.IsMyself) UnitsAudioHelper.PlayClip("FlakBurst", place);
    }
}
