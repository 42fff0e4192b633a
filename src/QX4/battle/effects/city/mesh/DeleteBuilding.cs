namespace Zarn;

/// <summary>Marks buildings that an editing tool is to delete.</summary>
public class DeleteBuilding : SceneBehaviour
{
    [Stored] public List<WorldObject> Gos = [];
}
