namespace Zarn;

/// <summary>The on-screen control for looking around in the cockpit: a knob that follows the finger.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class View360 : MonoSingleton<View360>, IPointerDownHandler, IPointerUpHandler
{
    /// <summary>The button that opens the control. It is hidden meanwhile.</summary>
    [Stored] public WorldObject? eyeBtn;
    [Stored] public WorldObject? ctlrObj;
    [Stored] public WorldObject? ctlrFore;

    /// <summary>Largest distance of the knob from its centre, in interface units.</summary>
    [Stored] public float radius = 85;

    Vector2 initScreenPosition;
    Vector2 preScreenPosition;
    PointerEvent? finger; // another one may hold the stick

    public bool IsWorking { get; private set; }

    static EngineRoomCamCtrl? Head => CameraManager.Exist ? CameraManager.Inst.engineRoomCamCtrl.OrNull() : null;

    /// <summary>True if the pilot may turn his head. During a manoeuvre and until the plane has come to rest, that would halt the manoeuvre.</summary>
    static bool CanOpen =>
        BattleContext.Player.Exists() && Time.Scale >= 1 && !EnterAnimMgr.IsAnimPlaying
        && !(BattleManager.Exist && BattleManager.Inst.IsInMovie) && !FightOperateController.Inst.IsAerobatic && FightOperateController.Inst.CanChangeCamera;

    Vector2 PointerPosition => finger?.Position ?? Input.PointerPosition;

    public void OnPointerDown(PointerEvent pointer)
    {
        if (IsWorking) return;
        finger = pointer;
        Open();
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (pointer != finger) return;
        finger = null;
        Close();
    }

    public void Open()
    {
        if (!CanOpen) return;
        initScreenPosition = preScreenPosition = PointerPosition;
        Switch(isOpen: true);
    }

    public void Close() => Switch(isOpen: false);

    public void SetFrontPosition(Vector3 position)
    {
        if (ctlrFore.Exists()) ctlrFore.Transform.LocalPosition = position;
    }

    /// <summary>Moves the knob towards a screen position.</summary>
    public void OnPositionUpdate(Vector2 screenPosition)
    {
        var way = (screenPosition - initScreenPosition) * ScreenHelper.Inst.ScreenToUIScale;
        if (way.Length() > radius) way *= radius / way.Length();
        SetFrontPosition(new Vector3(way, 0));
    }

    protected override void Construct() => Close();

    protected override void Release() { }

    /// <summary>Ends the control, because the view has changed.</summary>
    protected override void OnDisabled()
    {
        if (IsWorking) Close();
    }

    protected override void OnLateUpdate()
    {
        if (!IsWorking) return;
        var position = PointerPosition;
        OnPositionUpdate(position);
        Head.OrNull()?.ViewFreely(position - preScreenPosition);
        preScreenPosition = position;
    }

    void Switch(bool isOpen)
    {
        IsWorking = isOpen;
        if (eyeBtn.Exists()) eyeBtn.SetActive(!isOpen);
        if (ctlrObj.Exists()) ctlrObj.SetActive(isOpen);
        SetFrontPosition(Vector3.Zero);
        Head.OrNull()?.SetCameraState(isOpen ? EngineRoomCameraState.FreeView : EngineRoomCameraState.Backing);
        FightOperateController.Inst.IsInCockpitFreeView = isOpen;
    }
}
