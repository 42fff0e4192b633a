/*
 * Shows a near plane that the camera chases, a red flag at its home behind it, and a second plane
 * above. AddFlag depends on nothing else in the scene, so it can be called for either side and any
 * place.
 */
using Gallery.Effects;
using Zarn;

namespace Gallery.Flights;

/// <summary>The picture of a room battle's card: a fighter takes a flag.</summary>
public sealed class CaptureTheFlagPictureScene : EffectScene
{
    public override string Title => "The picture of a room battle: capture the flag";

    public override float SecondsToPicture => 2f;

    /// <summary>The home of a side's flag, with the flag on it and the beam above.</summary>
    public static void AddFlag(Vector3 position, Camp camp)
    {
        // One flag and one home are shared by the three objects below, so that they follow the
        // same pair and not copies of it.
        var (flag, home) = (new BattleFlag(camp, position), new BattleFlagBase(camp, position));
        Add("game_etc_Flag").GetComponent<FlagHierarchyKeeper>()!.SetUp(flag, home);
        var (station, beacon) = (Add("game_etc_FlagBase"), Add("game_etc_FlagBeacon"));
        station.GetComponent<BattleFlagBaseView>()!.BindFlagBase(home);
        station.GetComponent<FlagLightBaseHierarchyKeeper>()!.SetUp(home);
        beacon.GetComponent<BattleFlagView>()!.BindFlag(flag);
        // The beacon needs both: its view follows the flag, while its light belongs to the home.
        beacon.GetComponent<FlagLightBaseHierarchyKeeper>()!.SetUp(home);
    }

    public override void Build()
    {
        var shot = new Shot(new Vector3(-3600, 620, -3800), Heading: 60, Pitch: 4, FieldOfView: 44);
        AddFlag(shot.At(0.25f, -0.15f, 150), Camp.Red);
        var near = AddArriving("Cinder", shot.At(-0.4f, 0.1f, 42), new Vector3(-4, 78, -48), vapour: 0.6f);
        AddArriving("Umbra", shot.At(0.75f, 0.62f, 130), new Vector3(12, 250, 40), vapour: 0.5f);
        AddChase(near, shot);
    }
}
