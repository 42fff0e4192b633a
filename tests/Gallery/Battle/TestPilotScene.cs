/*
 * Puts one plane in the air with the full HUD and leaves its controls switched on, so that a
 * person can fly it; no routine steers it.
 */
using Gallery.Effects;
using Gallery.Pages;
using Zarn;
using Zarn.QX4;

namespace Gallery.Battle;

/// <summary>A fighter to fly with the game's own keys, mouse and gamepad, over the landscape.</summary>
public sealed class TestPilotScene : EffectScene
{
    public override string Title => "Fly: mouse or W A S D, Shift, Ctrl, Q, E, R, F";

    public override float SecondsToPicture => 3;

    public override float Tolerance => 0.005f; // flames flicker

    public override void Build()
    {
        new WorldObject("Landscape").AddComponent<OrrinEngine.Landscape>();
        PageScene.PreparePages();
        LunoEnvManager.Inst.Env.Run("require 'battle.TextManager'");
        new WorldObject("Texts").AddComponent<TextManager>();
        BattleContext.GameMode = GameMode.SURVIVAL;
        var keeper = FightersScene.BuildPlane(101, new Vector3(-6600, 260, -2200));
        keeper.Transform.Euler = new Vector3(0, 62, 0);
        keeper.PlayerEnterAnimTrigger.PlayEmptyAnim();
        // The HUD comes last, when the pages, the texts and the player's plane that it shows are
        // there.
        BattleUIAgent.BringInHUD();
    }
}
