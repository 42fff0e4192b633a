/*
 * Plays a film clip with the scene's own camera while a derived scene sets off the event. When the
 * city is loaded, OnReady puts a motionless carrier at the last point of its way, starts the clip
 * and calls Begin, so film and event start together.
 */
using Zarn;
using Zarn.QX4;

namespace Gallery.City;

/// <summary>What the HUD's small picture shows of a great event of the interception, as large as the window.</summary>
public abstract class CampaignClipScene(string title, string clip) : CityScene(title, Vector3.Zero, heading: 0, pitch: 0, fieldOfView: 50)
{
    public override float SecondsToPicture => 3;

    protected override void OnReady()
    {
        BattleContext.GameMode = GameMode.NEXO_AirIntercept;
        new WorldObject("Explosions").AddComponent<ExplosionManager>();
        var carrier = Engine.Instantiate(Loader.PrefabLoader("unit_prefab_DroneCarrier")!);
        var place = CfgDataCollection.GetAirInterceptCfgData().BossWay[^1];
        carrier.Transform.SetPose(place.Position, Mathx.Euler(place.Angle));
        carrier.GetComponent<DroneCarrierControl>()!.Enabled = false;

        var film = new WorldObject("Film").AddComponent<ClipPlayer>();
        // The camera was made at the origin without rotation, so with keepWorld false it sits
        // exactly on the film object.
        WorldObject.Find("Camera")!.Transform.SetParent(film.Transform, keepWorld: false);
        film.AddClip(Loader.AnimationClipLoader(clip)!, clip);
        film.Play(clip);
        Begin(carrier.GetComponent<DroneCarrierHierarchyKeeper>()!);
    }

    /// <summary>Lets the event happen.</summary>
    protected abstract void Begin(DroneCarrierHierarchyKeeper carrier);
}
