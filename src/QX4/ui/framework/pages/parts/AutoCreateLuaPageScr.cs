/// <summary>A mark for scripts.</summary>
public class AutoCreateLuaPageScr : SceneBehaviour;
