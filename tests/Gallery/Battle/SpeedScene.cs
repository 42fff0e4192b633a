/*
 * Builds the player's plane low over the sea and adds a Driver to it, which repeats a cycle of
 * braking, speeding up and rolling for as long as it runs. Driver never touches the plane
 * directly: it broadcasts named messages, as pressed and released buttons would. It is added last,
 * so the plane is complete before the first message.
 */
using System.Collections;
using Gallery.Effects;
using Zarn;
using Zarn.QX4;

namespace Gallery.Battle;

/// <summary>Low over the sea the player's plane slows down, speeds up past the speed of sound and rolls: all that shows its speed follows.</summary>
public sealed class SpeedScene : EffectScene
{
    public override string Title => "Braking, speeding up and rolling, low over the sea";

    public override float SecondsToPicture => 3f;

    public override void Build()
    {
        new WorldObject("Landscape").AddComponent<OrrinEngine.Landscape>();
        LunoEnvManager.Inst.Env.Run("require('core.CfgDataCollection')");
        BattleContext.GameMode = GameMode.SURVIVAL;
        new WorldObject("BattleManager").AddComponent<BattleManager>().Enabled = false; // no rules
        var keeper = FightersScene.BuildPlane(202, new Vector3(-9000, 24, -8200));
        // BuildPlane left the heading at 0; this turns the finished plane to 75 degrees.
        keeper.Transform.Euler = new Vector3(0, 75, 0);
        keeper.PlayerEnterAnimTrigger.PlayEmptyAnim();
        keeper.WorldObject.AddComponent<Driver>();
    }

    /// <summary>Works the buttons in turns.</summary>
    public sealed class Driver : SceneBehaviour
    {
        protected override void OnStart() => StartRoutine(Drive());

        static IEnumerator Drive()
        {
            // One round takes 2.5 + 4 + 1 + 4 = 11.5 s. The picture at 3 s falls half a second
            // into the speeding up.
            while (true)
            {
                Messenger<bool>.Broadcast("DownSpeedAction", true);
                yield return new WaitSeconds(2.5f);
                // The brake is let go before the other button goes down, so the two are not held
                // together.
                Messenger<bool>.Broadcast("DownSpeedAction", false);
                Messenger<bool>.Broadcast("UpSpeedAction", true);
                yield return new WaitSeconds(4);
                Messenger<bool>.Broadcast("UpSpeedAction", false);
                yield return new WaitSeconds(1);
                Messenger<int>.Broadcast("StartAerobatic", (int)AerobaticType.RollRight);
                yield return new WaitSeconds(4);
            }
        }
    }
}
