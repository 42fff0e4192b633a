namespace UIBinding;

/// <summary>Gives the page's script several objects, each as the member of its name.</summary>
public class LuaInterfaceBinding : SceneBehaviour
{
    public enum LuaUIBindType { AbstractPage, AbstractBubble, AppEntity, InGameTopData, TimeInGameTopData, CampScoreInGameTopData, Null = 999 }

    /// <summary>Tells authors what kind of script expects the objects.</summary>
    [Stored] public LuaUIBindType bindType;

    [Stored] public List<WorldObject> BindObjects = [];
}
