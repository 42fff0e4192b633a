namespace OrrinEngine;

/// <summary>What an argument from Lua is, as far as the choice among overloads goes.</summary>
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
