using System.Globalization;

namespace Zarn;

/// <summary>The box that units must not leave.</summary>
public struct TerrainBoundaryItem
{
    public int MinX;
    public int MaxX;
    public int MinY;
    public int MaxY;
    public int MinZ;
    public int MaxZ;
    public Vector3 CenterPos;

    /// <summary>Parses "-100,100|0,50|-200,200": the ranges of x, y and z.</summary>
    public void Load(string text)
    {
        var ends = text.Split('|').Select(pair => pair.Split(',')).ToArray();
        if (ends is not [[_, _], [_, _], [_, _]]) throw new FormatException($"\"{text}\" is no box like \"-100,100|0,50|-200,200\".");
        (MinX, MaxX) = (CfgRead.Int(ends[0][0]), CfgRead.Int(ends[0][1]));
        (MinY, MaxY) = (CfgRead.Int(ends[1][0]), CfgRead.Int(ends[1][1]));
        (MinZ, MaxZ) = (CfgRead.Int(ends[2][0]), CfgRead.Int(ends[2][1]));
        CenterPos = new Vector3(MinX + MaxX, MinY + MaxY, MinZ + MaxZ) * 0.5f;
    }

    /// <summary>True if a position is inside the box or on its border.</summary>
    public readonly bool CheckPos(Vector3 position) =>
        MinX <= position.X && position.X <= MaxX && MinY <= position.Y && position.Y <= MaxY && MinZ <= position.Z && position.Z <= MaxZ;

    public override readonly string ToString() => FormattableString.Invariant($"{MinX} {MaxX} {MinY} {MaxY} {MinZ} {MaxZ}");
}
