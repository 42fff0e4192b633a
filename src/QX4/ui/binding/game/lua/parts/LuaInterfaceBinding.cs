namespace UIBinding;

/// <summary>Assigns several objects to members of the page's script. The members have the objects' names.</summary>
public class LuaInterfaceBinding : SceneBehaviour
{
    public enum LuaUIBindType { AbstractPage, AbstractBubble, AppEntity, InGameTopData, TimeInGameTopData, CampScoreInGameTopData, Null = 999 }

    /// <summary>The kind of script that uses the objects. It is only information for authors.</summary>
    [Stored] public LuaUIBindType bindType;

    [Stored] public List<WorldObject> BindObjects = [];
}
