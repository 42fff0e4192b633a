/// <summary>A function of the scripts that shows a tip.</summary>
public delegate void TipsMgrCreateMethod(LuaTable self, string txt, int tipsType);
