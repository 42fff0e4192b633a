/*
 * Adds one single-coloured copy of a graphic's mesh behind it, moved by a distance. Each setter
 * marks the mesh dirty, since ModifyMesh only hands over the values stored at the time it runs.
 */
namespace OrrinEngine;

/// <summary>Draws a moved copy of the graphic behind it, in one colour.</summary>
public class Shadow : MeshEffect
{
    const float Farthest = 600;

    Color effectColor = new(0.016f, 0.047f, 0.094f, 0.8f);
    Vector2 effectDistance = new(1, -1);
    bool useGraphicAlpha = true;

    [Stored]
    public Color EffectColor
    {
        get => effectColor;
        set
        {
            effectColor = value;
            MarkMeshDirty();
        }
    }

    [Stored]
    public Vector2 EffectDistance
    {
        get => effectDistance;
        set
        {
            // Each axis is limited on its own, so (1000, -5) becomes (600, -5) and the direction
            // can change.
            effectDistance = Vector2.Clamp(value, new Vector2(-Farthest), new Vector2(Farthest));
            MarkMeshDirty();
        }
    }

    /// <summary>Multiplies the copy's opacity by the graphic's.</summary>
    [Stored]
    public bool UseGraphicAlpha
    {
        get => useGraphicAlpha;
        set
        {
            useGraphicAlpha = value;
            MarkMeshDirty();
        }
    }

    public override void ModifyMesh(MeshBuilder mesh) => mesh.AddBehind([effectDistance], effectColor, useGraphicAlpha);
}
