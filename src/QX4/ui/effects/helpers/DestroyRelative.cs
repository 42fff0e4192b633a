/// <summary>Deactivates other objects when it is destroyed.</summary>
public class DestroyRelative : SceneBehaviour
{
    [Stored] public WorldObject[] relativeObjs = [];

    protected override void OnDestroyed()
    {
        foreach (var relative in relativeObjs) relative.OrNull()?.SetActive(false);
    }
}
