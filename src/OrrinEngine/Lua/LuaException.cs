namespace OrrinEngine;

/// <summary>A script error, with the script's name and line in the message. If a C# exception caused it, that is the inner exception.</summary>
public sealed class LuaException(string message, string? luaTrace = null, Exception? inner = null) : Exception(message, inner)
{
    /// <summary>The Lua stack traceback, innermost call first.</summary>
    public string? LuaTrace => luaTrace;

    public override string ToString() => luaTrace == null ? base.ToString() : $"{luaTrace}\n{base.ToString()}";
}
