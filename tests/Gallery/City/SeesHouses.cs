using Zarn;

namespace Gallery.City;

/// <summary>Without a battle's cameras, lets the city draw the houses that its own camera sees.</summary>
public sealed class SeesHouses : SceneBehaviour
{
    protected override void OnUpdate() => WorldObject.FindComponent<DrawMassBuilding>().OrNull()?.CurrentCamera = GetComponent<Camera>();
}
