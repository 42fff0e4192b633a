/// <summary>Sizes and positions of rectangles with separate numbers, for scripts.</summary>
public static partial class RectTransformExtend
{
    public static float Width(this RectTransform rect) => rect.Rect.Width;

    public static float Height(this RectTransform rect) => rect.Rect.Height;

    /// <summary>The rectangle's centre in world space, independent of the pivot.</summary>
    public static Vector3 GetWidgetWorldPoint(this RectTransform target) => target.TransformPoint(new Vector3(target.Rect.Center, 0));

    public static Vector3 GetWorldPointInWidget(this RectTransform target, Vector3 worldPoint) => target.InverseTransformPoint(worldPoint);

    /// <summary>Moves a rectangle to a distance from its left anchor.</summary>
    public static void Left(this RectTransform rt, float left) => Move(rt, left - rt.OffsetMin.X, 0);

    /// <summary>Moves a rectangle to a distance from its right anchor.</summary>
    public static void Right(this RectTransform rt, float right) => Move(rt, -right - rt.OffsetMax.X, 0);

    /// <summary>Moves a rectangle to a distance from its upper anchor.</summary>
    public static void Top(this RectTransform rt, float top) => Move(rt, 0, -top - rt.OffsetMax.Y);

    /// <summary>Moves a rectangle to a distance from its lower anchor.</summary>
    public static void Bottom(this RectTransform rt, float bottom) => Move(rt, 0, bottom - rt.OffsetMin.Y);

    /// <summary>Applies all four distances one after another. None changes the size, so "right" and "bottom" override the others.</summary>
    public static void Set(this RectTransform rt, float left, float right, float top, float bottom)
    {
        rt.Left(left);
        rt.Right(right);
        rt.Top(top);
        rt.Bottom(bottom);
    }

    public static void LuaTransformPoint(this RectTransform rt, ref float x, ref float y, ref float z) =>
        Split(rt.TransformPoint(new Vector3(x, y, z)), out x, out y, out z);

    public static void LuaInverseTransformPoint(this RectTransform rt, ref float x, ref float y, ref float z) =>
        Split(rt.InverseTransformPoint(new Vector3(x, y, z)), out x, out y, out z);

    /// <summary>The corners in world space: bottom left, top left, top right, bottom right.</summary>
    public static void LuaGetWorldCorners(this RectTransform rt, out float x1, out float y1, out float z1, out float x2, out float y2, out float z2,
        out float x3, out float y3, out float z3, out float x4, out float y4, out float z4)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rt.GetWorldCorners(corners);
        Split(corners[0], out x1, out y1, out z1);
        Split(corners[1], out x2, out y2, out z2);
        Split(corners[2], out x3, out y3, out z3);
        Split(corners[3], out x4, out y4, out z4);
    }

    static void Move(RectTransform rt, float x, float y)
    {
        if (x != 0 || y != 0) rt.AnchoredPosition += new Vector2(x, y);
    }

    static void Split(Vector2 value, out float x, out float y) => (x, y) = (value.X, value.Y);

    static void Split(Vector3 value, out float x, out float y, out float z)
    {
        x = value.X;
        y = value.Y;
        z = value.Z;
    }
}
