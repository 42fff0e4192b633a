namespace Zarn;

/// <summary>Brings the hangar's camera from its wide placement to the close one, once, on a double tap near the plane.</summary>
public class CameraCloseUp : MonoSingleton<CameraCloseUp>
{
    /// <summary>The plane on the stand; the hangar's script sets it.</summary>
    public WorldObject? focusPlane;

    [Stored] public ViewControl? vc;

    bool initFocused;

    /// <summary>The plane's stand holds still while a script has this set.</summary>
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

    /// <summary>Only the first call changes the view; later ones aim the orbit at the stand again.</summary>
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
