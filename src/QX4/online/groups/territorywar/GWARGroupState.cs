namespace Zarn.QX4;

/// <summary>The states of an air raid.</summary>
public static class GWARGroupState
{
    public const int Waiting = 0;
    public const int PrepareToStart = 1;
    public const int InBattle = 2;
    public const int Done = 3;
}
