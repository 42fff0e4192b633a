namespace Zarn;

/// <summary>Reduces the size of a part of the HUD in the cockpit view, so that it doesn't cover the instrument panel.</summary>
public class CockpitScale : SceneBehaviour
{
    [Stored] public float Scale = 0.62f;

    protected override void OnEnabled()
    {
        Messenger.AddListener("MSG_SwitchCamera", Fit);
        Fit();
    }

    protected override void OnDisabled() => Messenger.RemoveListener("MSG_SwitchCamera", Fit);

    void Fit() => Transform.LocalScale = new Vector3(CameraManager.IsCameraActive(CameraType.EngineRoomCam) ? Scale : 1);
}
