/*
 * Runs a survival fight inside a terrain scene that LoadPlace loads beside the present one, whose
 * effects it then replaces. Begin adds two red fighters and a blue one around the player.
 */
using System.Collections;
using Zarn;
using Zarn.QX4;

namespace Gallery.Battle;

/// <summary>The HUD in the darkest weather.</summary>
public sealed class StormFightScene() : FightScene(GameMode.SURVIVAL, new Vector3(-2600, 620, -3100), heading: 62)
{
    public override string Title => "A fight in a storm";

    public override float SecondsToPicture => 7;

    protected override IEnumerator LoadPlace()
    {
        BattleContext.TerrainName = TerrainName.HD;
        yield return Scenes.Load("scene_HD", SceneMode.Additive);
        // Has to follow the yield, because the search needs the objects of the loaded scene.
        WorldObject.FindComponent<SceneEffectLoader>()!.ReplaceEffect();
    }

    protected override void Begin(PlayerPlaneHierarchyKeeper player)
    {
        AddFighter(Camp.Red, "Viper", "Scythe", new(-40, -60, 400), new(-2, 6, -48));
        AddFighter(Camp.Red, "Jackal", "Boulder", new(-400, -100, 1250), new(0, 70, -30));
        AddFighter(Camp.Blue, "Heron", "Monolith", new(220, -70, 600), new(0, -18, 35));
    }
}
