/// <summary>Arguments and results of a <see cref="CsInvokeLuaEvt"/>.</summary>
public static class CsInvokeLuaContext
{
    public static int HitEnemyPilotCfgId;
    /// <summary>
    /// Set this before raising the event, because the handler receives only the table and the event
    /// id.
    /// </summary>
    public static int InputPlaneId;
    /// <summary>
    /// Read it right after the event.
    /// </summary>
    public static bool OutputContainsPlane;
    public static string? HitEnemyPilotTips;

    [ResetState]
    static void Reset()
    {
        HitEnemyPilotCfgId = 0;
        InputPlaneId = 0;
        OutputContainsPlane = false;
        HitEnemyPilotTips = null;
    }
}
