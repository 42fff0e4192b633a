using System.Collections;

namespace Zarn;

/// <summary>Starts the game right in the air, with nobody at the stick.</summary>
public sealed class SoloFlight : SceneBehaviour
{
    /// <summary>The plane has taken the air.</summary>
    public static bool HasBegun { get; private set; }

    protected override void OnStart()
    {
        Engine.Keep(WorldObject);
        LanguageManager.Inst.LoadLanguage();
        LunoEnvManager.Inst.Init();
        LunoEnvManager.Inst.Env.Run("require('battle.Flight').begin(CS.Zarn.QX4.GameMode.SURVIVAL)");
        StartRoutine(Fly());
    }

    static IEnumerator Fly()
    {
        WorldObject? plane = null;
        while (true)
        {
            if (BattleContext.Player.Exists() && BattleContext.Player != plane)
            {
                plane = BattleContext.Player;
                var controller = plane.GetComponent<FlyController>()!;
                controller.inputSystem = new TourPilot(controller);
                HasBegun = true;
            }

            yield return null;
        }
    }

    [ResetState]
    static void Reset() => HasBegun = false;
}
