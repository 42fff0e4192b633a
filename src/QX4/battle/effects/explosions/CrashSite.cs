namespace Zarn;

/// <summary>Adds effects that depend on where an explosion is: earth and a burning wreck on land, a column of water at sea, nothing high in the air.</summary>
public class CrashSite : SceneBehaviour
{
    static readonly Quaternion upright = Mathx.Euler(-90, 0, 0);

    // Children whose forward is up.
    [Stored] public WorldObject OnLand;
    [Stored] public WorldObject? AtSea;

    /// <summary>Largest height above the surface in metres.</summary>
    [Stored] public float Reach = 30;

    readonly List<Explosion> fires = new(4);
    bool isPlaced;

    protected override void OnCreated()
    {
        foreach (var particles in WorldObject.GetComponentsInChildren<ParticleSystem>(includeInactive: true)) particles.MakeRoom();
    }

    protected override void OnEnabled()
    {
        isPlaced = false;
        OnLand.SetActive(false);
        AtSea.OrNull()?.SetActive(false);
    }

    /// <summary>Adds the effects after the explosion has been positioned and rotated.</summary>
    protected override void OnLateUpdate()
    {
        if (isPlaced || Landscape.Current.OrNull() is not { } landscape) return;
        isPlaced = true;
        var place = Transform.Position;
        var surface = landscape.SurfaceAt(place.X, place.Z);
        fires.Clear();
        WorldObject.GetComponentsInChildren(fires);
        foreach (var fire in fires) fire.Floor = surface;
        if (place.Y > surface + Reach) return;

        var site = surface > 0 ? OnLand : AtSea;
        if (!site.Exists()) return;
        site.Transform.SetPose(place with { Y = surface }, upright);
        site.SetActive(true);
        if (surface == 0) UnitsAudioHelper.PlayClip("MissileWater_exp", place);
    }
}
