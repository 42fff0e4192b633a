/*
 * Does one of three things per frame: it flies a manoeuvre already requested, waits for a
 * scheduled one, or looks for a missile launched at the plane. StartAerobaticMove only marks the
 * request on the entity, and the flight begins in the next AIExecute that sees the mark. AIEnter
 * must come first, because it builds the flight used there.
 */
using static Zarn.AIAerobaticType;

namespace Zarn;

/// <summary>Flies the aerobatic manoeuvres. It can also start one shortly after a missile was launched at the plane, however far away.</summary>
public class AIAerobaticState : IState
{
    const float DetectMissileInterval = 0.5f;
    const float DetectMissileFreeze = 3;

    static readonly AIAerobaticCmd[] aerobaticCmdList = [new(left, 0.35f), new(right, 0.35f), new(back, 0.2f), new(top, 0.1f)];

    AIAerobaticFlight flight;
    AITimer missileCheck;
    float nextAerobaticTime = -1;
    bool curInAerobatic;

    public static void StartAerobaticMove(AIEntity entity, AIAerobaticType type)
    {
        entity.isInAerobatic = true;
        entity.aerobaticCmd = type;
        entity.AerobaticType = type;
    }

    /// <summary>
    /// Subtracts weights from the draw until one exceeds the rest: 0.8 becomes 0.45, then 0.1,
    /// which is below 0.2 and gives back.
    /// </summary>
    public static AIAerobaticType ChooseAerobatic()
    {
        var draw = Rng.Range(0, aerobaticCmdList.Sum(entry => entry.prop));
        foreach (var (command, prop) in aerobaticCmdList)
        {
            if (draw < prop) return command;
            draw -= prop;
        }

        return left;
    }

    public void AIEnter(AIEntity entity) => flight = new AIAerobaticFlight(entity);

    public bool AIExecute(AIEntity entity)
    {
        if (entity.isInAerobatic)
        {
            DoAerobaticMove(entity);
            return true;
        }

        if (nextAerobaticTime < 0)
        {
            DetectMissile(entity);
        }
        else if (Time.Now > nextAerobaticTime)
        {
            nextAerobaticTime = -1;
            StartAerobaticMove(entity, ChooseAerobatic());
        }

        return false;
    }

    void DoAerobaticMove(AIEntity entity)
    {
        if (!curInAerobatic) flight.Begin();
        curInAerobatic = flight.Step(entity.aerobaticCmd);
        if (!curInAerobatic) (entity.isInAerobatic, entity.AerobaticType) = (false, none);
    }

    void DetectMissile(AIEntity entity)
    {
        if (!missileCheck.Every(DetectMissileInterval) || !AIUtils.FindIncomingMissile(entity.Unit, float.MaxValue, onlyBehind: false).Exists()) return;
        // The longer pause starts before the draw and whatever its result, so that one missile
        // does not get a new draw at every check.
        missileCheck.Start(DetectMissileFreeze);
        if (Rng.Chance(entity.enterAerobaticProb)) nextAerobaticTime = Time.Now + entity.aerobaticReactDelay;
    }
}
