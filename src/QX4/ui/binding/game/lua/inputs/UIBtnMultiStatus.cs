namespace UIBinding;

/// <summary>Which actions of a <see cref="LuaMultiClickBinding"/> may run.</summary>
[Flags]
public enum UIBtnMultiStatus : byte
{
    None = 0,
    Click = 1,
    LongPressClick = 2,
}
