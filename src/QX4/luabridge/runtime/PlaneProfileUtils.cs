public static class PlaneProfileUtils
{
    /// <summary>True if the player owns a plane. If the scripts don't answer, the last answer is returned.</summary>
    public static bool ContainsPlane(int planeId)
    {
        CsInvokeLuaContext.InputPlaneId = planeId;
        GameRuntimeProxy.CsInvokeLuaEvt(CsInvokeLuaEvt.PlaneProfile_ContainsPlane);
        return CsInvokeLuaContext.OutputContainsPlane;
    }
}
