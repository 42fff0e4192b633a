namespace OrrinEngine;

/// <summary>A script error. The message has the script's name and line; a C# exception that caused it is the inner exception.</summary>
public sealed class LuaException(string message, string? luaTrace = null, Exception? inner = null) : Exception(message, inner)
{
    /// <summary>The Lua stack traceback, innermost call first.</summary>
    public string? LuaTrace => luaTrace;

    public override string ToString() => luaTrace == null ? base.ToString() : $"{luaTrace}\n{base.ToString()}";
}
