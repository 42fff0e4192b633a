namespace OrrinEngine;

/// <summary>Draws the caret or the selection of an input field, behind its text.</summary>
sealed class InputCaret : Graphic
{
    public InputField? Field { get; set; }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        if (Field.Exists()) Field.DrawCaret(mesh);
    }
}
