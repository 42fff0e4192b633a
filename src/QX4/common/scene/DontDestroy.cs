/// <summary>Lets its object outlive scene changes.</summary>
public class DontDestroy : SceneBehaviour
{
    protected override void OnCreated() => Engine.Keep(WorldObject);
}
