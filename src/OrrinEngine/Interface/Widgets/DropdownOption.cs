/*
 * Pairs a text with an optional picture; both fields can be changed after construction.
 */
namespace OrrinEngine;

/// <summary>An option of a dropdown.</summary>
public sealed class DropdownOption
{
    [Stored] public string Text = "";
    [Stored] public Sprite? Picture;

    public DropdownOption() { }

    public DropdownOption(string text, Sprite? picture = null) => (Text, Picture) = (text, picture);
}
