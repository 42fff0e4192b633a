/*
 * Holds the running manoeuvre in AerobaticType, where none means idle. Excute looks for a missile
 * only while idle; during a manoeuvre it advances the flight one step per call and returns true,
 * even for the last step. DetectMissile asks the machine for a dodge, while StartAerobatic sets
 * the type and begins the flight. Enter must come first, since it creates the flight.
 */
using static Zarn.AIAerobaticType;

namespace Zarn;

/// <summary>Flies the aerobatic manoeuvres, and starts one to dodge a missile. While one runs, no other state steers.</summary>
public class AIPlaneGlobalState_GlobalAerobatic : AIPlaneState
{
    const float DetectMissileInterval = 1;
    const float DetectMissileFreeze = 3;
    const float PerceiveMissileSqrDis = 800 * 800;
    const float PerceiveMissileMinHeight = 600;

    AIAerobaticFlight flight;
    AITimer missileCheck;

    public override AIPlaneStateType StateType => AIPlaneStateType.GlobalAerobatic;

    public AIAerobaticType AerobaticType { get; private set; } = none;

    /// <summary>The manoeuvre for a random number. The half loop and the climb take their shares of the probability first, and rolls get the rest.</summary>
    public static AIAerobaticType ChooseDodge(float draw, float dodgeMissileProb, AiGradeParam grade, bool missileIsOnRight) =>
        draw >= dodgeMissileProb ? none
        : draw < grade.flipFlopProb ? back
        : draw < grade.flipFlopProb + grade.climboutProb ? top
        : missileIsOnRight ? right : left;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        flight = new AIAerobaticFlight(entity);
        missileCheck.Start(DetectMissileInterval);
    }

    public override bool Excute()
    {
        if (AerobaticType == none && missileCheck.IsDue) DetectMissile();
        if (AerobaticType == none) return false;
        if (!flight.Step(AerobaticType)) AerobaticType = none;
        return true;
    }

    public void StartAerobatic(AIAerobaticType aerobaticType)
    {
        AerobaticType = aerobaticType;
        flight.Begin();
    }

    void DetectMissile()
    {
        // Returns with the timer still due, so the test is repeated at the next call and not a
        // second later.
        if (Plane.Position.Y < PerceiveMissileMinHeight || entity.IsBlockTrigger(AIPlaneTriggerType.T06)) return;
        var missile = entity.FindIncomingMissile(PerceiveMissileSqrDis, onlyBehind: false);
        // A missile in range starts the longer pause even if the draw below ends in no dodge.
        missileCheck.Start(missile.Exists() ? DetectMissileFreeze : DetectMissileInterval);
        if (!missile.Exists()) return;

        // With dodgeMissileProb 0.5, flipFlopProb 0.1 and climboutProb 0.2, a draw of 0.05 gives
        // back, 0.25 top, 0.4 a roll and 0.6 none.
        var dodge = ChooseDodge(Rng.Value, entity.BehaviourParam.dodgeMissileProb, entity.GradeParam, AIUtils.IsOnRight(Plane, missile.Transform.Position));
        if (dodge != none) Machine.StartAerobaticIfClear(AIObstacles.HasRoomFor(Plane, dodge) ? dodge : top);
    }
}
