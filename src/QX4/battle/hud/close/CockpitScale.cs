namespace Zarn;

/// <summary>Shrinks a part of the HUD about its pivot in the cockpit view, so that it leaves the instrument panel free.</summary>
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
