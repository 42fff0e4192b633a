/// <summary>Keeps its object when the scene changes.</summary>
public class DontDestroy : SceneBehaviour
{
    protected override void OnCreated() => Engine.Keep(WorldObject);
}
