/*
 * Adds no settings of its own; the twin type is CommandListVisibleBinding.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="CommandListVisibleBinding"/>.</summary>
public class LuaCommandListVisibleBinding : LuaBoolBinding
{
    protected override Type TwinType => typeof(CommandListVisibleBinding);
}
