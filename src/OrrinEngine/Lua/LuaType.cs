namespace OrrinEngine;

/// <summary>The type of a value on the Lua stack, with the numbers of the C API.</summary>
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
