using UIBinding;

/// <summary>For scripts: whether a <see cref="CustomButton"/> clicks.</summary>
[LuaPatch]
public class LuaActiveCustomButtonSoundBinding : LuaBoolBinding;
