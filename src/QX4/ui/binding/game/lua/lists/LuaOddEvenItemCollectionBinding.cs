/*
 * Adds two template names to the inherited list settings; all are copied to the twin by name.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaOddEvenItemCollectionBinding"/>.</summary>
public class LuaOddEvenItemCollectionBinding : LuaItemCollectionBinding
{
    [Stored] public string? oddTemplate;
    [Stored] public string? evenTemplate;

    protected override Type TwinType => typeof(VistaOddEvenItemCollectionBinding);
}
