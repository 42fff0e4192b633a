/*
 * Prepares pages, audio settings, texts and a battlefield, then builds one plane and brings in the
 * HUD that shows its pilot. Build hands the plane to Fight, a routine that works the pilot panel
 * by timed calls: it boards a pilot, scores three missile kills, damages the plane and later
 * injures the pilot.
 */
using System.Collections;
using Gallery.Effects;
using Gallery.Pages;
using Nexo;
using Zarn;
using Zarn.QX4;

namespace Gallery.Battle;

/// <summary>The HUD's pilot panel: skills light up and stack, then the pilot is injured. Each state opens its bubble.</summary>
public sealed class PilotPanelScene : EffectScene
{
    public override string Title => "The pilot's skills, injury and words";

    /// <summary>
    /// Fight opens the first bubble after 1 + 1.5 = 2.5 s and calls InjurePilot after 5.5 s, so a
    /// picture at 3 s shows the skills before that injury.
    /// </summary>
    public override float SecondsToPicture => 3;

    public override void Build()
    {
        new WorldObject("Landscape").AddComponent<OrrinEngine.Landscape>();
        PageScene.PreparePages();
        UnitsAudioHelper.LoadAudioConfigData();
        LunoEnvManager.Inst.Env.Run("require 'battle.TextManager'");
        new WorldObject("Texts").AddComponent<TextManager>();
        new WorldObject("Battlefield").AddComponent<BattlefieldMgr>();
        BattleContext.GameMode = GameMode.SURVIVAL;
        var keeper = FightersScene.BuildPlane(101, new Vector3(-6600, 260, -2200), heading: 62);
        keeper.PlayerEnterAnimTrigger.PlayEmptyAnim();
        BattleUIAgent.BringInHUD();
        keeper.StartRoutine(Fight(keeper.PlayerPlaneAction!));
    }

    static IEnumerator Fight(PlayerPlaneAction plane)
    {
        PilotMgr.Inst.OnLoadPilot(); // the plane was built without a pilot
        // The script's crew boards before the plane takes its pilot, with the same number as the
        // plane's id.
        LunoEnvManager.Inst.Env.Run("require('battle.Crew').board(101)");
        plane.BoardPilot();
        yield return new WaitSeconds(1);
        for (var kills = 0; kills < 3; kills++) plane.OnSkillTriggerEvtDestroyTargetByMissile();
        // BuildPlane gave the plane 100 HP, so 75 is less than it has.
        plane.ApplyDamage(0, 75, DamageSource.Terrain, out _);
        AudioUtils.OnDestroyTargetUnit(UnitType.Plane);
        yield return new WaitSeconds(1.5f);
        HudPilotStatusMgr.Inst.GetSkillItem(1).ShowBubble();
        yield return new WaitSeconds(3);
        plane.InjurePilot();
        yield return new WaitSeconds(4);
        HudPilotStatusMgr.Inst.ShowPilotSkillStatusBubble();
    }
}
