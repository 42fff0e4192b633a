public static partial class RectTransformExtend
{
    /// <summary>
    /// Writes SizeDelta, whereas GetRect reads Rect.Size, so don't count on GetRect returning the
    /// numbers passed here.
    /// </summary>
    public static void SetSizeDelta(this RectTransform rt, float x, float y) => rt.SizeDelta = new Vector2(x, y);

    public static void GetSizeDelta(this RectTransform rt, out float x, out float y) => Split(rt.SizeDelta, out x, out y);

    /// <summary>
    /// Takes the size from Rect, as Width and Height do; use GetSizeDelta to read back what
    /// SetSizeDelta stored.
    /// </summary>
    public static void GetRect(this RectTransform rt, out float width, out float height) => Split(rt.Rect.Size, out width, out height);

    /// <summary>
    /// Forwards to GetRect, so a change there reaches callers of both names.
    /// </summary>
    public static void GetRectSize(this RectTransform rt, out float width, out float height) => rt.GetRect(out width, out height);

    public static void SetPivot(this RectTransform rt, float x, float y) => rt.Pivot = new Vector2(x, y);

    public static void GetPivot(this RectTransform rt, out float x, out float y) => Split(rt.Pivot, out x, out y);

    public static void SetAnchorPosition(this RectTransform rt, float x, float y) => rt.AnchoredPosition = new Vector2(x, y);

    public static void SetAnchorPosition3D(this RectTransform rt, float x, float y, float z) => rt.AnchoredPosition3 = new Vector3(x, y, z);

    public static void GetAnchorPosition(this RectTransform rt, out float x, out float y) => Split(rt.AnchoredPosition, out x, out y);

    /// <summary>
    /// Both minimums come before both maximums: 0, 0, 1, 1 gives AnchorMin (0, 0) and AnchorMax (1,
    /// 1). Nothing here checks that a minimum is below its maximum.
    /// </summary>
    public static void SetAnchorMinMax(this RectTransform rt, float xMin, float yMin, float xMax, float yMax) =>
        (rt.AnchorMin, rt.AnchorMax) = (new Vector2(xMin, yMin), new Vector2(xMax, yMax));

    public static void SetOffsetMin(this RectTransform rt, float x, float y) => rt.OffsetMin = new Vector2(x, y);

    /// <summary>
    /// The sign is opposite to the distance that Right and Top take: Right(10) aims for an
    /// OffsetMax.X of -10, so pass -10 here for the same edge.
    /// </summary>
    public static void SetOffsetMax(this RectTransform rt, float x, float y) => rt.OffsetMax = new Vector2(x, y);

    public static void GetOffsetMin(this RectTransform rt, out float x, out float y) => Split(rt.OffsetMin, out x, out y);

    public static void GetOffsetMax(this RectTransform rt, out float x, out float y) => Split(rt.OffsetMax, out x, out y);

    /// <summary>
    /// Copies the vector and replaces X, so Y survives: (5, 8) with x = 20 becomes (20, 8).
    /// </summary>
    public static void SetOffsetMinX(this RectTransform rt, float x) => rt.OffsetMin = rt.OffsetMin with { X = x };

    public static void SetOffsetMaxX(this RectTransform rt, float x) => rt.OffsetMax = rt.OffsetMax with { X = x };

    public static void SetLocalScale(this RectTransform rt, float x, float y, float z) => rt.LocalScale = new Vector3(x, y, z);

    public static void GetLocalScale(this RectTransform rt, out float x, out float y, out float z) => Split(rt.LocalScale, out x, out y, out z);

    /// <summary>
    /// The angles are in degrees; HangarFloor converts LocalEuler.Y to radians before use.
    /// </summary>
    public static void SetLocalEulerAngles(this RectTransform rt, float x, float y, float z) => rt.LocalEuler = new Vector3(x, y, z);

    /// <summary>
    /// Passes the four components on without normalising them, so the caller must supply a unit
    /// quaternion; no rotation is 0, 0, 0, 1.
    /// </summary>
    public static void SetLocalRotation(this RectTransform rt, float x, float y, float z, float w) => rt.LocalRotation = new Quaternion(x, y, z, w);

    public static void SetPosition(this RectTransform rt, float x, float y, float z) => rt.Position = new Vector3(x, y, z);

    public static void GetPosition(this RectTransform rt, out float x, out float y, out float z) => Split(rt.Position, out x, out y, out z);
}
