namespace Zarn;

/// <summary>Lets scripts show and hide the part of a plane to which it belongs.</summary>
[PublicApi]
public class PlaneComponentVisibleController : SceneBehaviour
{
    public bool Visible { set => WorldObject.SetActive(value); }
}
