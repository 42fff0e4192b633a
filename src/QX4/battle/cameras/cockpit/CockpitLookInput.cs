namespace Zarn;

/// <summary>Turns the pilot's head with the mouse, while its middle button is pressed, or with the gamepad's right stick.</summary>
public class CockpitLookInput : SceneBehaviour
{
    const float PadPixels = 1200; // what full stick is worth in a second
    const float PadDeadZone = 0.2f;

    EngineRoomCamCtrl head;
    bool isLooking;

    protected override void OnCreated() => head = GetComponent<EngineRoomCamCtrl>()!;

    protected override void OnUpdate()
    {
        var pad = new Vector2(Input.Axis(GamepadAxis.RightX), Input.Axis(GamepadAxis.RightY));
        var wantsToLook = SecondCameraUtil.HasMouse || pad.Length() > PadDeadZone;

        // The rig flies a roll only while the head is at rest, so a turned head would stop the roll halfway.
        if (wantsToLook && CameraManager.IsCameraActive(CameraType.EngineRoomCam) && !TimeEx.IsPaused && FightOperateController.Inst.CanChangeCamera)
        {
            isLooking = true;
            head.SetCameraState(EngineRoomCameraState.FreeView);
            head.ViewFreely(SecondCameraUtil.HasMouse ? Input.PointerMove : pad * (PadPixels * Time.Delta));
        }
        else if (isLooking)
        {
            isLooking = false;
            if (head.State == EngineRoomCameraState.FreeView) head.SetCameraState(EngineRoomCameraState.Backing);
        }
    }
}
