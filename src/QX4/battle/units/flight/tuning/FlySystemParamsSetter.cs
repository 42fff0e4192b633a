/*
 * Fills a controller's four tuning objects from the provider's texts, then overwrites part of them
 * with values computed from its planeSpeed and agility. ApplyArgsFromConfigFile comes first, as a
 * later read would cover the computed values until the next refresh. Each refresh computes from
 * the two inputs alone and not from the earlier results, so repeating it does not add up.
 */
using Zarn;

/// <summary>Reads the tuning values of a flight controller and adapts them to the plane.</summary>
[LuaPatch]
public class FlySystemParamsSetter(IFlyCfgDataProvider dataProvider)
{
    /// <summary>Reads all tuning files, once.</summary>
    public void ApplyArgsFromConfigFile(FlyController controller)
    {
        // Intied stays false after a malformed value, so the next call reads that text again.
        if (!controller.horizRollArgs.Intied) controller.horizRollArgs.FromJson(dataProvider.GetHorizRollArgs());
        if (!controller.flipFlopArgs.Intied) controller.flipFlopArgs.FromJson(dataProvider.GetFlipFlopArgs());
        if (!controller.climboutArgs.Intied) controller.climboutArgs.FromJson(dataProvider.GetClimboutArgs());
        if (!controller.flyParams.Intied) controller.flyParams.FromJson(dataProvider.GetFlyParams());
    }

    /// <summary>Adapts the values to the plane's speed and agility. Called every frame, because both can change in flight.</summary>
    public void RefreshFlyControlParams(FlyController controller)
    {
        ResetHorizRollArgs(controller.horizRollArgs, controller.agility);
        ResetFlipFlopArgs(controller.flipFlopArgs, controller.agility);
        ResetClimboutArgs(controller.climboutArgs, controller.agility);
        // Must run before ResetFlyParamsByAgility, which divides the planeSpeed set here.
        ResetFlyParamsByPlaneNormalSpeed(controller.flyParams, controller.planeSpeed);
        ResetFlyParamsByAgility(controller.flyParams, controller.agility);
    }

    public void ResetHorizRollArgs(HorizRollArgs args, float agility)
    {
        args.ResetArgsByAgility(agility);
        // Replaces the time that ResetArgsByAgility has just set, so it must follow that call:
        // agility 56 gives 3 s here, not 3.6.
        args.totalTime = -1.2f * Above36(agility) + 4.2f;
        args.horizonFullSpeed = 23.5f * Above36(agility) + 60;
    }

    public void ResetFlipFlopArgs(FlipFlopArgs args, float agility) => args.ResetArgsByAgility(agility);

    public void ResetClimboutArgs(ClimboutArgs args, float agility) => args.ResetArgsByAgility(agility);

    public void ResetFlyParamsByPlaneNormalSpeed(FlyParams args, float speed)
    {
        args.planeMaxSpeed = 2 * speed;
        args.planeSpeed = speed;
        // Falls as planes get faster: 120 gives 90, 180 gives 80.
        args.planeMinSpeed = 3600 / speed + 60;
    }

    public void ResetFlyParamsByAgility(FlyParams args, float agility)
    {
        // Not clamped: agility 30 gives -0.3, which extends the lines below 36.
        var a = Above36(agility);
        args.modelDownMaxAngleX = 2 * a + 3;
        args.modelUpMaxAngleX = 2.5f * a + 2.5f;
        // Counts agility points, not the share a: 20 points take off 1.5, from 2.2 to 0.7.
        args.cameraSpeedUpTime = -0.075f * (agility - 36) + 2.2f;
        args.cameraMaxPositionX = 1.04f * a + 2.56f;
        args.adjustFromSpeedUpTime = -0.08f * a + 0.21f;
        args.adjustFromSpeedDownTime = -0.12f * a + 0.31f;
        args.cameraSpeedDownPositionZ = 1.64f * a + 1;
        args.cameraUpAngleX = 0;
        args.cameraDownAngleX = 0;
        args.speedUp = 95.2f * a + 68;
        // Needs the speedUp of the line above. With planeSpeed 180 and agility 36 it is 180 / 68 *
        // 0.62, about 1.64.
        args.speedUpTime = args.planeSpeed / args.speedUp * 0.62f;
        args.modelRotateSpeedZ = 100 * a + 150;
        args.modelMaxAngleY = 1.8f * a + 1.7f;
    }

    /// <summary>0 for a heavy plane of agility 36, 1 for a very agile one of 56.</summary>
    internal static float Above36(float agility) => (agility - 36) / 20;
}
