namespace OrrinEngine;

/// <summary>Something the interface draws inside its rectangle: base of images, texts and graphics with a mesh of their own.</summary>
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

    /// <summary>Goes on top of the colour without changing it or the mesh: how widgets show their state.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Draws with another shader; null means the interface's own, which costs nothing extra.</summary>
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

    /// <summary>False lets pointers pass through.</summary>
    [Stored]
    public virtual bool RaycastTarget { get; set; } = true;

    /// <summary>True keeps it from being drawn and leaves everything else about it as it is.</summary>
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

    /// <summary>What its mesh's texture coordinates speak of; null is plain white.</summary>
    public virtual Texture? MainTexture => null;

    internal GraphicPlace Place { get; } = new();

    /// <summary>True for straight edges that should fall on whole pixels.</summary>
    internal virtual bool HasSharpEdges => !MainTexture.Exists();

    /// <summary>Its preferred size may have changed.</summary>
    public virtual void MarkLayoutDirty()
    {
        if (IsCreated) LayoutRebuilder.MarkDirty(RectTransform);
    }

    /// <summary>Its mesh is made anew before it is next drawn.</summary>
    public virtual void MarkVerticesDirty() => isMeshStale = true;

    /// <summary>Its material or texture is another one.</summary>
    public virtual void MarkMaterialDirty() => Place.IsTextureStale = true;

    public void MarkAllDirty()
    {
        MarkLayoutDirty();
        MarkVerticesDirty();
        MarkMaterialDirty();
    }

    /// <summary>Gives it the size that its picture has by itself.</summary>
    public virtual void SetNativeSize() { }

    /// <summary>Its rectangle in local space with edges moved to whole pixels; what is there stays at least a pixel wide.</summary>
    public Rect GetPixelAdjustedRect()
    {
        var rect = RectTransform.Rect;
        if (!Canvas.Exists()) return rect;
        var pixels = canvas!.ScaleFactor;
        return new Rect(rect.Min, new Vector2(AtLeastOne(rect.Width), AtLeastOne(rect.Height)));

        float AtLeastOne(float length) => length > 0 && length * pixels < 1 ? 1 / pixels : length;
    }

    /// <summary>Whether a pointer at that screen point hits this graphic: inside its rectangle, with no filter here or above against it.</summary>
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

    /// <summary>Adds its mesh, in local space. Texture coordinates run from 0 to 1.</summary>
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

    /// <summary>The mesh with all effects, made anew when something has changed.</summary>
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
