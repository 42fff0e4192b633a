/*
 * Builds one plane that begins with an entry clip, adds the battle view prefab before it, and
 * brings in the HUD while the picture fades in.
 */
using Gallery.Effects;
using Gallery.Pages;
using Zarn;
using Zarn.QX4;

namespace Gallery.Battle;

/// <summary>A plane that enters through a clip, then flies; the pilot's key goes round the views.</summary>
public sealed class ViewsScene : EffectScene
{
    public override string Title => "An entry, then the views of a battle: V goes round them";

    public override float SecondsToPicture => 2;

    public override void Build()
    {
        new WorldObject("Landscape").AddComponent<OrrinEngine.Landscape>();
        PageScene.PreparePages();
        UnitsAudioHelper.LoadAudioConfigData();
        ProfileProxyCache.LocalSettings_SoundVolume = 1;
        BattleContext.GameMode = GameMode.SURVIVAL;
        Add("map_prefab_BattleView");

        // Clip 0 replaces the default of -1, so PlayEmptyAnim is not called here.
        FightersScene.BuildPlane(101, new Vector3(-6600, 260, -2200), entryClip: 0, heading: 62);
        BattleUIAgent.BringInHUD();
        FadeControl.Inst.Fadein(1);
    }
}
