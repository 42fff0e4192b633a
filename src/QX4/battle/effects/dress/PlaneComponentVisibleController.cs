namespace Zarn;

/// <summary>Lets scripts show and hide the part of a plane that it sits on.</summary>
public class PlaneComponentVisibleController : SceneBehaviour
{
    public bool Visible { set => WorldObject.SetActive(value); }
}
