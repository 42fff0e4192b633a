namespace OrrinEngine;

/// <summary>
/// Position, rotation and scale of a scene object, and its place in the tree. The axes are left-handed (x right, y up, z forward), and angles are in
/// degrees.
/// </summary>
public class Transform : Component
{
    readonly List<Transform> children = [];
    Vector3 localPosition;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;

    Matrix4x4 localToWorld;
    Quaternion rotation;
    bool isStale = true; // a stale parent has stale children only

    /// <summary>Raised when the pose changes for the first time since it was last read.</summary>
    internal event Action? BecameStale;

    public Transform? Parent { get; private set; }

    public Transform Root
    {
        get
        {
            var t = this;
            while (t.Parent is { } parent) t = parent;
            return t;
        }
    }

    public int ChildCount => children.Count;

    /// <summary>Increases whenever the object's pose in the world may have changed.</summary>
    public int Version { get; private set; }

    [Stored("position")]
    public virtual Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            localPosition = value;
            MarkMoved();
        }
    }

    [Stored("rotation")]
    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            localRotation = KeepUnitLength(value);
            MarkMoved();
        }
    }

    [Stored("scale")]
    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            localScale = value;
            MarkMoved();
        }
    }

    /// <summary>Local pitch, yaw and roll in degrees. When read, each is in [0, 360).</summary>
    public Vector3 LocalEuler
    {
        get => Mathx.ToEuler(localRotation);
        set => LocalRotation = Mathx.Euler(value);
    }

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = Parent is { } parent ? parent.InverseTransformPoint(value) : value;
    }

    public Quaternion Rotation
    {
        get
        {
            Refresh();
            return rotation;
        }
        set => LocalRotation = Parent is { } parent ? Quaternion.Inverse(parent.Rotation) * value : value;
    }

    public Vector3 Euler
    {
        get => Mathx.ToEuler(Rotation);
        set => Rotation = Mathx.Euler(value);
    }

    /// <summary>The scale in world space along the object's own axes.</summary>
    public Vector3 LossyScale
    {
        get
        {
            var m = LocalToWorld * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Rotation));
            return new Vector3(m.M11, m.M22, m.M33);
        }
    }

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>Matrix from local to world space, for row vectors: world = local × matrix.</summary>
    public Matrix4x4 LocalToWorld
    {
        get
        {
            Refresh();
            return localToWorld;
        }
    }

    public Matrix4x4 WorldToLocal => Matrix4x4.Invert(LocalToWorld, out var inverse) ? inverse : default;

    /// <summary>Index among the siblings, which is also the drawing order of interface parts.</summary>
    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? WorldObject.HomeScene?.IndexOf(WorldObject) ?? 0;
        set
        {
            if (Siblings is not { } siblings)
            {
                WorldObject.HomeScene?.Move(WorldObject, value);
                return;
            }

            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            OnChildrenChanged(Parent!);
        }
    }

    List<Transform>? Siblings => Parent?.children;

    Matrix4x4 LocalMatrix
    {
        get
        {
            var matrix = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
            matrix.Translation = LocalPosition;
            return matrix;
        }
    }

    public Transform Child(int index) => children[index];

    /// <summary>Finds a descendant by a path of exact names ("a/b"), active or not.</summary>
    public Transform? Find(string path)
    {
        var slash = path.IndexOf('/');
        var wanted = slash < 0 ? path.AsSpan() : path.AsSpan(0, slash);
        foreach (var child in children)
            if (wanted.SequenceEqual(child.Name))
                return slash < 0 ? child : child.Find(path[(slash + 1)..]);

        return null;
    }

    public bool IsChildOf(Transform ancestor)
    {
        for (Transform? t = this; t is not null; t = t.Parent)
            if (t == ancestor)
                return true;

        return false;
    }

    /// <summary>Moves the object below another one, or to the root of the active scene.</summary>
    /// <param name="keepWorld">True keeps its pose in the world, false its pose relative to the parent.</param>
    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        if (WorldObject.IsEnding) return;
        if (!parent.Exists()) parent = null;
        if (parent == Parent && (parent is not null || WorldObject.HomeScene is not null)) return;
        if (parent is not null && parent.IsChildOf(this))
        {
            Log.Error($"\"{Name}\" can't become a child of \"{parent.Name}\", which is below it.", this);
            return;
        }

        var (position, turn, scale) = keepWorld ? (Position, Rotation, LossyScale) : default;
        Detach();
        Parent = parent;
        if (parent is null)
        {
            WorldObject.HomeScene = Scenes.Active;
            Scenes.Active.Add(WorldObject);
        }
        else
        {
            parent.children.Add(this);
            OnChildrenChanged(parent);
        }

        if (keepWorld)
        {
            var outer = parent?.LossyScale ?? Vector3.One;
            LocalScale = new Vector3(Divide(scale.X, outer.X), Divide(scale.Y, outer.Y), Divide(scale.Z, outer.Z));
            Rotation = turn;
            Position = position;
        }

        MarkMoved();
        OnParentChanged();
        Lifecycle.ActivityChanged(WorldObject);
    }

    public void SetPose(Vector3 position, Quaternion rotation)
    {
        Rotation = rotation;
        Position = position;
    }

    /// <summary>Moves the object along its own axes or the world's.</summary>
    public void Translate(Vector3 way, bool inWorld = false) =>
        Position += inWorld ? way : Vector3.Transform(way, Rotation);

    /// <summary>Rotates the object about its own axes or the world's, by pitch, yaw and roll.</summary>
    public void Rotate(Vector3 euler, bool inWorld = false)
    {
        var turn = Mathx.Euler(euler);
        Rotation = inWorld ? turn * Rotation : Rotation * turn;
    }

    public void LookAt(Vector3 point, Vector3? up = null) =>
        Rotation = Mathx.LookRotation(point - Position, up ?? Vector3.UnitY);

    public Vector3 TransformPoint(Vector3 local) => Vector3.Transform(local, LocalToWorld);

    public Vector3 InverseTransformPoint(Vector3 world) => Vector3.Transform(world, WorldToLocal);

    /// <summary>Converts a direction from local to world space. Its length doesn't change.</summary>
    public Vector3 TransformDirection(Vector3 local) => Vector3.Transform(local, Rotation);

    public Vector3 InverseTransformDirection(Vector3 world) => Vector3.Transform(world, Quaternion.Inverse(Rotation));

    /// <summary>Matrix from local space to that of an ancestor. It doesn't depend on the ancestor's own pose.</summary>
    public Matrix4x4 MatrixTo(Transform ancestor)
    {
        var matrix = Matrix4x4.Identity;
        for (var t = this; t is not null && t != ancestor; t = t.Parent)
        {
            if (t.localScale != Vector3.One || !t.localRotation.IsIdentity) matrix *= t.LocalMatrix;
            else matrix.Translation += t.LocalPosition;
        }

        return matrix;
    }

    /// <summary>Rounding errors add up in a rotation that is multiplied every frame. A rotation of unit length is stored unchanged.</summary>
    static Quaternion KeepUnitLength(Quaternion turn)
    {
        var lengthSquared = turn.LengthSquared();
        return MathF.Abs(lengthSquared - 1) > 3e-7f && lengthSquared > 0 ? Quaternion.Normalize(turn) : turn;
    }

    /// <summary>Takes the object out of its parent or scene, without telling anybody.</summary>
    internal void Detach()
    {
        if (Parent is { } parent)
        {
            parent.children.Remove(this);
            OnChildrenChanged(parent);
        }

        WorldObject.HomeScene?.Remove(WorldObject);
        WorldObject.HomeScene = null;
        Parent = null;
    }

    /// <summary>Steps into the place of another transform of the same object.</summary>
    internal void TakeOver(Transform old)
    {
        localPosition = old.localPosition;
        localRotation = old.localRotation;
        localScale = old.localScale;
        Parent = old.Parent;
        if (Siblings is { } siblings) siblings[siblings.IndexOf(old)] = this;
        foreach (var child in old.children)
        {
            children.Add(child);
            child.Parent = this;
        }

        old.children.Clear();
        MarkMoved();
    }

    /// <summary>Call it after anything that moves this object or its descendants.</summary>
    protected void MarkMoved()
    {
        Version++;
        if (isStale) return;
        isStale = true;
        BecameStale?.Invoke();
        foreach (var child in children) child.MarkMoved();
    }

    /// <summary>Called when the object has a new parent or none.</summary>
    protected virtual void OnParentChanged() { }

    /// <summary>Called when a child was added, removed or reordered.</summary>
    protected virtual void OnChildrenChanged() { }

    static void OnChildrenChanged(Transform parent) => parent.OnChildrenChanged();

    static float Divide(float a, float b) => b == 0 ? 0 : a / b;

    void Refresh()
    {
        if (!isStale) return;
        localToWorld = LocalMatrix;
        rotation = localRotation;
        if (Parent is { } parent)
        {
            localToWorld *= parent.LocalToWorld;
            rotation = parent.rotation * localRotation;
        }

        isStale = false;
    }
}
