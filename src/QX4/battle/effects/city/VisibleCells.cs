namespace Zarn;

/// <summary>Finds the cells of a square map that a camera sees, with their levels of detail.</summary>
public static class VisibleCells
{
    /// <summary>Metres that buildings may rise above the ground, and lean over into the next cell.</summary>
    const float Height = 80, Overhang = 60;

    /// <summary>Finds the visible cells and returns their number. Cells are numbered row by row from the south-west corner.</summary>
    /// <returns>How many there are, also when the room is not enough for all.</returns>
    public static int Find(int cellsAlongSide, Vector2 mapSize, in Frustum frustum, Vector3 eye, float lod0Distance, float lod1Distance, Span<NodeInfo> room)
    {
        var count = 0;
        var size = mapSize / cellsAlongSide;
        var extents = new Vector3(size.X / 2 + Overhang, Height / 2, size.Y / 2 + Overhang);
        for (var row = 0; row < cellsAlongSide; row++)
            for (var column = 0; column < cellsAlongSide; column++)
            {
                var middle = new Vector3((column + 0.5f) * size.X - mapSize.X / 2, Height / 2, (row + 0.5f) * size.Y - mapSize.Y / 2);
                var box = Bounds.At(middle, 2 * extents);
                if (!frustum.MaySee(box)) continue;
                var distance = Vector3.Distance(eye, box.Nearest(eye));
                if (count < room.Length) room[count] = new NodeInfo(row * cellsAlongSide + column, distance < lod0Distance ? 0 : distance < lod1Distance ? 1 : 2);
                count++;
            }

        return count;
    }
}
