/*
 * Carries a button, a flag and a list of marks as stored fields, with VistaMarkClickBroadCast as
 * twin type.
 */
using UIMark;

/// <summary>Declares a <see cref="VistaMarkClickBroadCast"/>.</summary>
public class LuaMarkClickBroadCast : UIBinding.LuaBindingBase
{
    [Stored] public Button? button;
    [Stored] public bool broadcastToAllRedPoint;
    [Stored] public List<ConstMark> listenerMark = [];

    protected override Type TwinType => typeof(VistaMarkClickBroadCast);
}
