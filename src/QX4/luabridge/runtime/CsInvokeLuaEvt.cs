/// <summary>Events that the scripts answer synchronously.</summary>
public static class CsInvokeLuaEvt
{
    public const int HitEnemyPilot = 1;
    public const int PlaneProfile_ContainsPlane = 2;
    public const int TextManagerPage_ShowHitEnemyPilotInfo = 3;
}
