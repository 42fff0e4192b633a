/// <summary>A method of a Lua table that takes a text.</summary>
public delegate void DelTabStringFunc(LuaTable self, string text);
