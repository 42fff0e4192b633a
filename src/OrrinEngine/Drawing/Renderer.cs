namespace OrrinEngine;

/// <summary>Shows its object to the cameras. Own kinds override <see cref="Draw"/> and <see cref="LocalBounds"/>.</summary>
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

    /// <summary>Its first material, shared with whoever else uses it.</summary>
    public Material? SharedMaterial
    {
        get => materials.Length > 0 ? materials[0] : null;
        set => SetMaterial(0, value);
    }

    /// <summary>Its first material as one of its own: copied when it is first asked for.</summary>
    public Material? Material
    {
        get => OwnMaterial(0);
        set => SetMaterial(0, value);
    }

    /// <summary>One material for each part of what it draws; change them with <see cref="SetMaterial"/>.</summary>
    public IReadOnlyList<Material?> SharedMaterials => materials;

    /// <summary>Values that only this renderer has; they win over its materials'.</summary>
    public ShaderValues Values => values ??= new ShaderValues();

    /// <summary>Among renderers of the same kind of queue, higher ones are drawn later.</summary>
    [Stored]
    public int SortingOrder { get; set; }

    /// <summary>The box around it in the world.</summary>
    public virtual Bounds Bounds
    {
        get
        {
            var (matrix, local) = (Transform.LocalToWorld, LocalBounds);
            if (poseVersion == Transform.Version && localBounds == local) return worldBounds;
            (poseVersion, localBounds) = (Transform.Version, local);
            return worldBounds = local.Transformed(matrix);
        }
    }

    /// <summary>A camera saw it in this frame or the last one.</summary>
    public bool IsVisible => seenInFrame >= Time.FrameCount - 1;

    /// <summary>Chooses whether it is near enough to be worth drawing.</summary>
    internal LodGroup? Lod { get; set; }

    internal ShaderValues? OwnValues => values is { IsEmpty: false } ? values : null;

    /// <summary>The box around it in its object's space.</summary>
    protected internal abstract Bounds LocalBounds { get; }

    /// <summary>How many materials' worth of parts it has; each is sorted into the picture by its material.</summary>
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

    /// <summary>Draws one part, when its turn in the camera's picture has come.</summary>
    protected internal abstract void Draw(in DrawContext context, int part);

    /// <summary>Sends the card what drawing would, but so that no pixel changes: see <see cref="Rehearsal"/>.</summary>
    internal virtual void Rehearse(in DrawContext context, int part) { }

    /// <summary>The least distance from a point to the renderer's surface. Cameras place their near plane by it.</summary>
    protected internal virtual float DistanceFrom(Vector3 point) => Vector3.Distance(point, Bounds.Nearest(point));

    /// <summary>The renderer's index in <see cref="Stage"/>.</summary>
    internal int StageIndex { get; set; } = -1;

    internal void MarkSeen(Camera camera) => (seenInFrame, seenBy) = (Time.FrameCount, camera);

    /// <summary>Whether this renderer is in the camera's picture of the current frame.</summary>
    internal bool WasSeenBy(Camera camera) => seenBy == camera && seenInFrame == Time.FrameCount;
}
