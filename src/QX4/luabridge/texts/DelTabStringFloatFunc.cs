/// <summary>A method of a Lua table that takes a text and a number.</summary>
public delegate void DelTabStringFloatFunc(LuaTable self, string text, float number);
