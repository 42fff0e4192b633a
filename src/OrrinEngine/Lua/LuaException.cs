namespace OrrinEngine;

/// <summary>A script failed. The message names the script's place; an error of C# code that the script had called is the inner one.</summary>
public sealed class LuaException(string message, string? luaTrace = null, Exception? inner = null) : Exception(message, inner)
{
    /// <summary>The Lua calls that led there, innermost first.</summary>
    public string? LuaTrace => luaTrace;

    public override string ToString() => luaTrace == null ? base.ToString() : $"{luaTrace}\n{base.ToString()}";
}
