using UIBinding;

/// <summary>For scripts: whether a <see cref="CustomButton"/> clicks.</summary>
public class LuaActiveCustomButtonSoundBinding : LuaBoolBinding;
