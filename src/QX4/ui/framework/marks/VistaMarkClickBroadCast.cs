namespace UIMark;

/// <summary>Updates other marks when its button is clicked, usually those on the path to this button.</summary>
public class VistaMarkClickBroadCast : SceneBehaviour
{
    [Stored] public Button? button;
    [Stored] public bool broadcastToAllRedPoint;
    [Stored] public List<ConstMark> listenerMark = [];

    public void Click()
    {
        if (!MarkMgr.Exist) return;
        if (broadcastToAllRedPoint) MarkMgr.Inst.BroadCastToAll();
        else if (listenerMark.Count > 0) MarkMgr.Inst.BroadCastRefreshParent(listenerMark.ToArray());
    }

    protected override void OnCreated()
    {
        if (!button.Exists()) button = GetComponent<Button>();
        if (button.Exists()) button.OnClick.AddListener(Click);
    }
}
