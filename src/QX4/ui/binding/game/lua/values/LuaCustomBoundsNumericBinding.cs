namespace UIBinding;

/// <summary>Base of declarations with the settings of a <see cref="CustomBoundsNumericBinding"/>.</summary>
public abstract class LuaCustomBoundsNumericBinding : LuaBindingBase
{
    [Stored] public double Max = 1;
    [Stored] public string MaxPath = "";
    [Stored] public double Min;
    [Stored] public string MinPath = "";
}
