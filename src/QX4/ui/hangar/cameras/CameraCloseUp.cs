namespace Zarn;

/// <summary>Moves the hangar's camera from its distant position to the close one, once, after a double tap near the plane.</summary>
public class CameraCloseUp : MonoSingleton<CameraCloseUp>
{
    /// <summary>The displayed plane. The hangar's script sets it.</summary>
    public WorldObject? focusPlane;

    [Stored] public ViewControl? vc;

    bool initFocused;

    /// <summary>Stops the turntable while it is true.</summary>
    public static bool IsCloseUp { get; set; }

    public void OnDoubleTapEvt(TapGesture gesture)
    {
        if (ProfileAdapter.GetTutorialMgrIsWork() || !PageMgr.UICam.Exists() || EventSystem.Selected.Exists()) return;
        if (!FingerRect.Exist || !FingerRect.Inst.Contain(gesture.StartPosition)) return;
        ProfileAdapter.SetDoubleClickSwitchCloseUp(1);
        Action();
    }

    public void Action()
    {
        IsCloseUp = false;
        Play(forward: true);
    }

    /// <summary>Moves the camera at the first call. Later calls only aim it at the turntable again.</summary>
    public void Play(bool forward)
    {
        if (!vc.Exists()) return;
        if (forward && focusPlane.Exists()) vc.cameraOribitParams.target = ViewControl.StandOfScripts;
        if (!initFocused) vc.Focus(forward);
        initFocused = true;
    }

    protected override void Construct()
    {
        if (!vc.Exists()) vc = GetComponent<ViewControl>();
        ExtTapsmith.OnDoubleTapEvt += OnDoubleTapEvt;
    }

    protected override void Release() => ExtTapsmith.OnDoubleTapEvt -= OnDoubleTapEvt;

    [ResetState]
    static void Reset() => IsCloseUp = false;
}
