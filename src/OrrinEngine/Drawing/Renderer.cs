namespace OrrinEngine;

/// <summary>Draws its object. Derived classes override <see cref="Draw"/> and <see cref="LocalBounds"/>.</summary>
public abstract class Renderer : SceneBehaviour
{
    [Stored] Material?[] materials = [];
    bool[] isOwn = [];
    ShaderValues? values;
    Bounds localBounds;
    Bounds worldBounds;
    int poseVersion = -1;
    int seenInFrame = -1;
    Camera? seenBy;

    /// <summary>The first material, shared with other renderers. Changing it changes them too.</summary>
    public Material? SharedMaterial
    {
        get => materials.Length > 0 ? materials[0] : null;
        set => SetMaterial(0, value);
    }

    /// <summary>The first material as this renderer's own copy, made on first access.</summary>
    public Material? Material
    {
        get => OwnMaterial(0);
        set => SetMaterial(0, value);
    }

    /// <summary>One material for each part. Change them with <see cref="SetMaterial"/>.</summary>
    public IReadOnlyList<Material?> SharedMaterials => materials;

    /// <summary>Shader values of this renderer only. They override its materials' values.</summary>
    public ShaderValues Values => values ??= new ShaderValues();

    /// <summary>Drawing order among renderers in the same queue: higher values are drawn later.</summary>
    [Stored]
    public int SortingOrder { get; set; }

    /// <summary>The bounding box in world space.</summary>
    public virtual Bounds Bounds
    {
        get
        {
            var (pose, local) = (Transform, LocalBounds);
            if (poseVersion == pose.Version && localBounds == local) return worldBounds;
            var matrix = pose.LocalToWorld; // reading it makes the next movement count as a new version
            (poseVersion, localBounds) = (pose.Version, local);
            return worldBounds = local.Transformed(matrix);
        }
    }

    /// <summary>True if a camera saw the renderer in this frame or the last one.</summary>
    public bool IsVisible => seenInFrame >= Time.FrameCount - 1;

    /// <summary>Chooses whether it is near enough to be worth drawing.</summary>
    internal LodGroup? Lod { get; set; }

    internal ShaderValues? OwnValues => values is { IsEmpty: false } ? values : null;

    /// <summary>The bounding box in the object's local space.</summary>
    protected internal abstract Bounds LocalBounds { get; }

    /// <summary>The number of parts; each has its own material and place in the drawing order.</summary>
    protected internal virtual int PartCount => 1;

    public Material? OwnMaterial(int part)
    {
        if (part >= materials.Length || !materials[part].Exists()) return null;
        if (isOwn.Length < materials.Length) Array.Resize(ref isOwn, materials.Length);
        if (!isOwn[part])
        {
            materials[part] = materials[part]!.Copy();
            isOwn[part] = true;
        }

        return materials[part];
    }

    public void SetMaterial(int part, Material? material)
    {
        if (part >= materials.Length) Array.Resize(ref materials, part + 1);
        materials[part] = material;
        if (part < isOwn.Length) isOwn[part] = false;
    }

    /// <summary>The material of a part. The last one also serves the parts left over.</summary>
    internal Material? MaterialOf(int part) => materials.Length > 0 ? materials[Math.Min(part, materials.Length - 1)] : null;

    /// <summary>Draws one part. The camera calls it in drawing order.</summary>
    protected internal abstract void Draw(in DrawContext context, int part);

    /// <summary>Sends the card what drawing would, but so that no pixel changes: see <see cref="Rehearsal"/>.</summary>
    internal virtual void Rehearse(in DrawContext context, int part) { }

    /// <summary>The distance from a point to the renderer. Cameras place their near plane by it.</summary>
    protected internal virtual float DistanceFrom(Vector3 point) => Vector3.Distance(point, Bounds.Nearest(point));

    /// <summary>The renderer's index in <see cref="Stage"/>.</summary>
    internal int StageIndex { get; set; } = -1;

    /// <summary>Scripts and managers know a destroyed renderer for a while, and would keep its textures on the GPU.</summary>
    protected override void OnGone()
    {
        materials = [];
        values = null;
    }

    internal void MarkSeen(Camera camera) => (seenInFrame, seenBy) = (Time.FrameCount, camera);

    /// <summary>Whether this renderer is in the camera's picture of the current frame.</summary>
    internal bool WasSeenBy(Camera camera) => seenBy == camera && seenInFrame == Time.FrameCount;
}
