/// <summary>An object pool that is accessed through one component of its objects. Objects in use have no parent.</summary>
public class ObjectPool<T>(T template, Transform parent, bool hideInHierarchy) : ParkedObjects<T>(template.WorldObject, parent, hideInHierarchy) where T : Component
{
    public T Instantiate(Vector3 position, Quaternion rotation) => HandOut(position, rotation, null);

    public T Instantiate(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        var obj = Instantiate(position, rotation);
        obj.Transform.LocalScale = scale;
        return obj;
    }

    public override void Release()
    {
        if (IsReleased) Log.Error($"{typeof(T).FullName}对象池已经提前销毁了");
        base.Release();
    }

    protected override WorldObject ObjectOf(T part) => part.WorldObject;

    protected override T PartOf(WorldObject worldObject) => worldObject.GetComponent<T>()!;
}
