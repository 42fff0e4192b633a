namespace OrrinEngine;

/// <summary>The order in which components are created and updated. Equal numbers run by age.</summary>
public static class StepOrder
{
    public const int First = int.MinValue;
    public const int Unit = -100;
    public const int Default = 0;
    public const int Projectile = 50; // after all planes have moved
    public const int LockOn = 100;
    public const int Camera = 200;
    public const int Hud = 300;
    public const int Scroll = 400;
}
