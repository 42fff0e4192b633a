namespace OrrinEngine;

/// <summary>The kind of a Lua argument, as far as overload resolution needs to know it.</summary>
[Flags]
enum LuaKind
{
    Nil = 1,
    Boolean = 2,
    Int32 = 4,
    Int64 = 8,
    WholeNumber = 16,
    Number = 32,
    Text = 64,
    Table = 128,
    Function = 256,
    Object = 512,
}
