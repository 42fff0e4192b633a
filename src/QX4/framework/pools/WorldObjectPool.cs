/// <summary>An object pool whose objects get a parent of the caller's choice.</summary>
public class WorldObjectPool(WorldObject template, Transform parent, bool hideInHierarchy) : ParkedObjects<WorldObject>(template, parent, hideInHierarchy)
{
    public WorldObject Instantiate(Vector3 position, Quaternion rotation, Transform? parent) => HandOut(position, rotation, parent);

    public WorldObject Instantiate(Vector3 position, Quaternion rotation, Vector3 scale, Transform? parent)
    {
        var obj = Instantiate(position, rotation, parent);
        obj.Transform.LocalScale = scale;
        return obj;
    }

    protected override WorldObject ObjectOf(WorldObject part) => part;

    protected override WorldObject PartOf(WorldObject worldObject) => worldObject;
}
