namespace Zarn;

/// <summary>Moves its object with another transform as if it were that one's child.</summary>
public class KeepRelativeCoord : SceneBehaviour
{
    [Stored] public RelativeType relativeType;
    [Stored] public Transform? relativeTrans;

    Transform? tmpTrans; // a real child that stands in for it

    public enum RelativeType { None = 0, Position = 1, Rotation = 2, Both = 3 }

    protected override void OnCreated()
    {
        if (!relativeTrans.Exists()) return;
        tmpTrans = new WorldObject($"tmp_{Name}", relativeTrans).Transform;
        tmpTrans.SetPose(Transform.Position, Transform.Rotation);
    }

    protected override void OnUpdate() => TransformBind.Copy(tmpTrans, Transform, (TransformBind.BindType)relativeType);

    protected override void OnDestroyed() => Engine.Destroy(tmpTrans.OrNull()?.WorldObject);
}
