/// <summary>A function of a Lua table that takes a text and a whole number.</summary>
public delegate void DelTabStringIntFunc(LuaTable self, string text, int number);
