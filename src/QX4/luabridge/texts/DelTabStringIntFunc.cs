/// <summary>A method of a Lua table that takes a text and an integer.</summary>
public delegate void DelTabStringIntFunc(LuaTable self, string text, int number);
