/// <summary>A marker for scripts, without behaviour.</summary>
public class AutoCreateLuaScr : SceneBehaviour;
