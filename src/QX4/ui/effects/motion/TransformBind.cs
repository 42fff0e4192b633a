/// <summary>Copies another transform's world position, rotation or both every frame.</summary>
public class TransformBind : SceneBehaviour
{
    [Stored] public Transform? bindTrans;
    [Stored] public BindType bindType;

    /// <summary>
    /// KeepRelativeCoord casts its RelativeType to this enum, so the numbers of both must stay
    /// equal.
    /// </summary>
    public enum BindType { None = 0, Position = 1, Rotation = 2, Both = 3 }

    /// <summary>
    /// Leaves the target untouched if the source is missing or the type is None.
    /// </summary>
    internal static void Copy(Transform? source, Transform target, BindType what)
    {
        if (!source.Exists()) return;
        if (what is BindType.Position or BindType.Both) target.Position = source.Position;
        if (what is BindType.Rotation or BindType.Both) target.Rotation = source.Rotation;
    }

    protected override void OnUpdate() => Copy(bindTrans, Transform, bindType);
}
