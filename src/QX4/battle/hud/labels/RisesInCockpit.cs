namespace Zarn;

/// <summary>
/// Moves a message up while the cockpit view is current. There the compass stands on the glass, where the message would cover it, and its normal place at
/// the top is free.
/// </summary>
public class RisesInCockpit : SceneBehaviour
{
    /// <summary>How far the object is moved up, in canvas units.</summary>
    [Stored] public float Rise = 156;

    Vector2 place;

    protected override void OnCreated()
    {
        place = ((RectTransform)Transform).AnchoredPosition;
        Messenger.AddListener("MSG_SwitchCamera", Place);
        Place();
    }

    protected override void OnDestroyed() => Messenger.RemoveListener("MSG_SwitchCamera", Place);

    void Place() =>
        ((RectTransform)Transform).AnchoredPosition = place + new Vector2(0, CameraManager.IsCameraActive(CameraType.EngineRoomCam) ? Rise : 0);
}
