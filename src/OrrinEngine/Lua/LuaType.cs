namespace OrrinEngine;

/// <summary>What a value on the Lua stack is, by Lua's own numbers.</summary>
enum LuaType
{
    None = -1,
    Nil,
    Boolean,
    Pointer,
    Number,
    Text,
    Table,
    Function,
    Object,
    Thread,
}
