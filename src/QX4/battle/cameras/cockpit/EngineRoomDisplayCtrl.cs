namespace Zarn;

/// <summary>The view from inside a plane.</summary>
public class EngineRoomDisplayCtrl : SceneBehaviour
{
    public PlaneMaterialLoader? PlaneMaterialLoader { get; private set; }

    public int PlaneId { get; private set; }

    public void Init(PlaneMaterialLoader? planeMaterialLoader, int planeId) => (PlaneMaterialLoader, PlaneId) = (planeMaterialLoader, planeId);

    public void Show() => WorldObject.SetActive(true);

    public void Hide() => WorldObject.SetActive(false);
}
