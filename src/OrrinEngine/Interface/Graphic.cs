namespace OrrinEngine;

/// <summary>Base of everything that the interface draws inside a rectangle: images, texts and custom meshes.</summary>
public abstract class Graphic : SceneBehaviour, ILayoutElement
{
    readonly MeshBuilder mesh = new();
    Color color = Color.White;
    Material? material;
    Canvas? canvas;
    int canvasVersion = -1;
    bool isMeshStale = true;

    [Stored]
    public virtual Color Color
    {
        get => color;
        set
        {
            if (color == value) return;
            color = value;
            MarkVerticesDirty();
        }
    }

    /// <summary>A second colour factor that needs no mesh rebuild. Widgets use it to show their state.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Draws with another shader. Null means the interface's own shader, which is drawn in the same batch as other graphics.</summary>
    [Stored]
    public virtual Material? Material
    {
        get => material.OrNull();
        set
        {
            if (material == value) return;
            material = value;
            MarkMaterialDirty();
        }
    }

    /// <summary>Set it to false to let pointers pass through.</summary>
    [Stored]
    public virtual bool RaycastTarget { get; set; } = true;

    /// <summary>Hides the graphic without changing anything else.</summary>
    public bool IsCulled { get; set; }

    public virtual float MinWidth => -1;

    public virtual float PreferredWidth => -1;

    public virtual float FlexibleWidth => -1;

    public virtual float MinHeight => -1;

    public virtual float PreferredHeight => -1;

    public virtual float FlexibleHeight => -1;

    public virtual int LayoutPriority => 0;

    public RectTransform RectTransform => RectTransform.Of(this);

    /// <summary>The nearest canvas on its object or above it.</summary>
    public Canvas? Canvas
    {
        get
        {
            if (canvasVersion == RectTransform.TreeVersion) return canvas.OrNull();
            canvasVersion = RectTransform.TreeVersion;
            canvas = GetComponentInParent<Canvas>(includeInactive: true);
            return canvas;
        }
    }

    /// <summary>The texture that the mesh's texture coordinates refer to; null for plain white.</summary>
    public virtual Texture? MainTexture => null;

    internal GraphicPlace Place { get; } = new();

    /// <summary>True for straight edges that should fall on whole pixels.</summary>
    internal virtual bool HasSharpEdges => !MainTexture.Exists();

    /// <summary>Call this when the preferred size may have changed.</summary>
    public virtual void MarkLayoutDirty()
    {
        if (IsCreated) LayoutRebuilder.MarkDirty(RectTransform);
    }

    /// <summary>Requests a rebuild of the mesh before it is next drawn.</summary>
    public virtual void MarkVerticesDirty() => isMeshStale = true;

    /// <summary>Call this when the material or the texture was replaced.</summary>
    public virtual void MarkMaterialDirty() => Place.IsTextureStale = true;

    public void MarkAllDirty()
    {
        MarkLayoutDirty();
        MarkVerticesDirty();
        MarkMaterialDirty();
    }

    /// <summary>Resizes the graphic to the size of its picture.</summary>
    public virtual void SetNativeSize() { }

    /// <summary>The rectangle in local space, with edges rounded to whole pixels. It stays at least a pixel wide.</summary>
    public Rect GetPixelAdjustedRect()
    {
        var rect = RectTransform.Rect;
        if (!Canvas.Exists()) return rect;
        var pixels = canvas!.ScaleFactor;
        return new Rect(rect.Min, new Vector2(AtLeastOne(rect.Width), AtLeastOne(rect.Height)));

        float AtLeastOne(float length) => length > 0 && length * pixels < 1 ? 1 / pixels : length;
    }

    /// <summary>
    /// True if a pointer at the screen point hits this graphic: the point is inside its rectangle, and no raycast filter here or above excludes it.
    /// </summary>
    public virtual bool Raycast(Vector2 screenPoint, Camera? camera)
    {
        if (!RaycastTarget || !RectTransform.ContainsScreenPoint(screenPoint, camera)) return false;
        var ignoreGroups = false;
        for (Transform? t = Transform; t.Exists(); t = t.Parent)
        {
            var components = t.WorldObject.Components;
            for (var i = 0; i < components.Count; i++)
            {
                if (components[i] is not IRaycastFilter filter || components[i] is SceneBehaviour { Enabled: false }) continue;
                if (filter is CanvasGroup group)
                {
                    if (ignoreGroups) continue;
                    ignoreGroups = group.IgnoreParentGroups;
                }

                if (!filter.IsRaycastLocationValid(screenPoint, camera)) return false;
            }
        }

        return true;
    }

    public virtual void CalculateHorizontalLayout() { }

    public virtual void CalculateVerticalLayout() { }

    /// <summary>Builds the mesh in local space. Texture coordinates run from 0 to 1.</summary>
    protected virtual void BuildMesh(MeshBuilder mesh)
    {
        var rect = GetPixelAdjustedRect();
        mesh.AddQuad(rect.Min, rect.Max, Color, Vector2.Zero, Vector2.One);
    }

    protected internal override void OnEnabled()
    {
        RectTransform.TreeVersion++;
        MarkAllDirty();
    }

    protected internal override void OnDisabled()
    {
        RectTransform.TreeVersion++;
        MarkLayoutDirty();
    }

    protected internal override void OnRectChanged()
    {
        MarkVerticesDirty();
        if (!LayoutRebuilder.IsRebuilding) MarkLayoutDirty();
    }

    /// <summary>The mesh with all effects. It is rebuilt when something has changed.</summary>
    internal MeshBuilder GetMesh()
    {
        if (!isMeshStale) return mesh;
        isMeshStale = false;
        Place.IsMeshNew = true;
        mesh.Clear();
        Callback.Run(this, static b => ((Graphic)b).BuildWithEffects());
        return mesh;
    }

    void BuildWithEffects()
    {
        BuildMesh(mesh);
        var components = WorldObject.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is IMeshEffect effect and not SceneBehaviour { IsOn: false })
                effect.ModifyMesh(mesh);

        if (mesh.IsSound()) return;
        mesh.Clear();
        throw new InvalidOperationException("A triangle of its mesh names a vertex that there is not.");
    }
}
