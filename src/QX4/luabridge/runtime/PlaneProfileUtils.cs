public static class PlaneProfileUtils
{
    /// <summary>Whether the player owns a plane. Scripts that don't answer leave the answer as it last was.</summary>
    public static bool ContainsPlane(int planeId)
    {
        CsInvokeLuaContext.InputPlaneId = planeId;
        GameRuntimeProxy.CsInvokeLuaEvt(CsInvokeLuaEvt.PlaneProfile_ContainsPlane);
        return CsInvokeLuaContext.OutputContainsPlane;
    }
}
