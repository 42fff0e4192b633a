namespace Zarn;

/// <summary>Adds to an explosion what the place gives: earth and a burning wreck on land, a column of water at sea, nothing high in the air.</summary>
public class CrashSite : SceneBehaviour
{
    static readonly Quaternion upright = Mathx.Euler(-90, 0, 0);

    // Children whose forward is up.
    [Stored] public WorldObject OnLand;
    [Stored] public WorldObject? AtSea;

    /// <summary>Metres above the surface up to which it is hit.</summary>
    [Stored] public float Reach = 30;

    readonly List<Explosion> fires = new(4);
    bool isPlaced;

    protected override void OnEnabled()
    {
        isPlaced = false;
        OnLand.SetActive(false);
        AtSea.OrNull()?.SetActive(false);
    }

    /// <summary>Not before the explosion has been put in its place and turned.</summary>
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
