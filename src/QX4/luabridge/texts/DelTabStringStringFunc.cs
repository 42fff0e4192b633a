/// <summary>A method of a Lua table that takes two texts.</summary>
public delegate void DelTabStringStringFunc(LuaTable self, string text, string other);
