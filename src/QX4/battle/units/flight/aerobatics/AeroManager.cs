namespace Zarn;

/// <summary>Runs the manoeuvre that the flight controller is in.</summary>
public class AeroManager
{
    public readonly AeroHorizRoll horizRoll = new();
    public readonly AeroFlipFlop flipFlop = new();
    public readonly AeroClimbout climbout = new();
    public FlyController controller;

    BaseAero Current => controller.aerobaticType switch
    {
        AerobaticType.FlipFlop => flipFlop,
        AerobaticType.Climbout => climbout,
        _ => horizRoll,
    };

    public void Init(FlyController controller, AeroController aero)
    {
        this.controller = controller;
        horizRoll.Init(controller, aero);
        flipFlop.Init(controller, aero);
        climbout.Init(controller, aero);
    }

    public void Prepare()
    {
        if (controller.aerobaticLastStep) EndAll();
        Current.Prepare();
    }

    public void Update() => Current.Update();

    /// <summary>Cuts off what an earlier manoeuvre still does.</summary>
    public void EndAll()
    {
        horizRoll.ResetEnd(false);
        flipFlop.ResetEnd(false);
        climbout.ResetEnd(false);
    }
}
