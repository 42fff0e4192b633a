/*
 * Receives booleans from a BoolRelay twin and sets the alignment of the Text on the same object.
 */
namespace UIBinding;

/// <summary>Switches a label between two alignments.</summary>
public class LuaActiveTextAlignmentBinding : LuaBoolBinding, IShows<bool>
{
    [Stored] public Alignment ActiveAlignment;
    [Stored] public Alignment InactiveAlignment;

    protected override Type TwinType => typeof(BoolRelay);

    /// <summary>
    /// Without a Text on the object, the assignment is skipped.
    /// </summary>
    public void Show(bool value) => GetComponent<Text>().OrNull()?.Alignment = value ? ActiveAlignment : InactiveAlignment;
}
