namespace Zarn;

/// <summary>Marks buildings that an editing tool should delete.</summary>
[PublicApi]
public class DeleteBuilding : SceneBehaviour
{
    [Stored] public List<WorldObject> Gos = [];
}
