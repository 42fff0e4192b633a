namespace Zarn;

/// <summary>The stick input of the player's plane, for cameras and scripts; zero without a plane.</summary>
public static class FlightAcceleration
{
    static IInputSystem? inputSystem;

    public static Vector2 currentAcceleration => inputSystem?.GetInput() ?? default;

    public static Vector2 maxAcceleration => inputSystem?.GetMaxAcceleration() ?? default;

    public static void BindInputSystem(IInputSystem system) => inputSystem = system;

    [ResetState]
    public static void ClearInputSystem() => inputSystem = null;

    [PublicApi]
    public static void setNeutralVector() => inputSystem?.SetNeutralVector();
}
