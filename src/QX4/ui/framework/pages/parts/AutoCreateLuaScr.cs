/// <summary>A mark for scripts.</summary>
public class AutoCreateLuaScr : SceneBehaviour;
