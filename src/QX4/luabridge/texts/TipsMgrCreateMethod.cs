/// <summary>A Lua function that shows a short message.</summary>
public delegate void TipsMgrCreateMethod(LuaTable self, string txt, int tipsType);
