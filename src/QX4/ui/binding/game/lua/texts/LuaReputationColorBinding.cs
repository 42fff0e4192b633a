/*
 * Stores a list of colours and a list of numbers for a ReputationColorBinding twin.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="ReputationColorBinding"/>.</summary>
public class LuaReputationColorBinding : LuaBindingBase
{
    [Stored] public Color[] Colors = [Color.White, new(1, 0, 0), new(1, 0, 0)];
    /// <summary>
    /// The defaults fall from 80 through 60 to int.MinValue, one for each default colour.
    /// </summary>
    [Stored] public float[] Values = [80, 60, int.MinValue];

    protected override Type TwinType => typeof(ReputationColorBinding);
}
