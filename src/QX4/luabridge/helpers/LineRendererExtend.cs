/// <summary>Line renderers for scripts.</summary>
public static class LineRendererExtend
{
    /// <summary>
    /// Replaces one point and leaves the others; the index goes on without a check here.
    /// </summary>
    public static void SetPosition(this LineRenderer line, int index, float x, float y, float z) => line.SetPoint(index, new Vector3(x, y, z));

    /// <summary>
    /// Changes one end only; the other keeps its colour.
    /// </summary>
    public static void SetStartColor(this LineRenderer line, float r, float g, float b, float a) => line.StartColor = new Color(r, g, b, a);

    public static void SetEndColor(this LineRenderer line, float r, float g, float b, float a) => line.EndColor = new Color(r, g, b, a);

    /// <summary>Sets material, width, sorting order and colour of the whole line.</summary>
    public static void SetOutLine(this LineRenderer line, Material material, float width, int sortOrder, float r, float g, float b, float a)
    {
        line.Material = material;
        // Both ends get the same colour, which overwrites values set earlier with SetStartColor
        // and SetEndColor.
        line.StartColor = line.EndColor = new Color(r, g, b, a);
        // One width for both ends, so the line doesn't taper.
        line.StartWidth = line.EndWidth = width;
        line.SortingOrder = sortOrder;
    }
}
