using System.Runtime.InteropServices;

namespace OrrinEngine;

/// <summary>Turns everything below a canvas into as few draws as possible. A frame in which nothing changes costs a look at each part.</summary>
sealed class CanvasPainter(Canvas canvas)
{
    /// <summary>How far around its rectangle a part may draw before its mesh is known, in units.</summary>
    const float Overhang = 400;

    /// <summary>Parts that a canvas gets room for in a battle: enough for the markers of 40 units.</summary>
    const int LeastParts = 1024;

    const int LeastGroups = 256;

    static readonly Material standard = InterfaceShader.MakeMaterial(InterfaceShader.Standard);
    static readonly Material inWorld = MakeWorldMaterial();

    readonly List<Graphic> graphics = [];
    readonly List<Part> parts = [];
    readonly List<Group> groups = [];
    readonly List<Clip> clips = [];
    readonly List<GraphicPlace> clipPlaces = []; // reused, because the tree is collected again whenever a part is switched
    readonly List<CanvasSegment> segments = [];
    readonly VertexMesh<InterfaceVertex> mesh = new();
    InterfaceVertex[] vertices = new InterfaceVertex[1024];
    int[] indices = new int[1536];
    int vertexCount;
    int indexCount;
    int segmentCount;
    int treeVersion = -1;
    int atlasVersion = -1;
    int pictureVersion = -1;
    Vector2 size;
    bool isChanged = true;
    bool isUpdating; // meshes may bring in new parts: those follow in the next frame

    struct Part
    {
        public Graphic Graphic;
        public Mask? Mask;
        public int Clip;
        public int Group;
        public Color32 Tint;
        public bool IsVisible;
    }

    struct Group
    {
        public CanvasGroup Component;
        public int Parent;
        public float Alpha;
    }

    struct Clip
    {
        public SceneBehaviour Component;
        public GraphicPlace Place;
        public int Parent;
        public ClipArea Area;
        public CanvasSegment? Segment; // the last one that got it, and its number there
        public int Number;
    }

    public IReadOnlyList<Graphic> Graphics
    {
        get
        {
            if (!isUpdating && treeVersion != RectTransform.TreeVersion) Collect();
            return graphics;
        }
    }

    public void MarkAllDirty()
    {
        foreach (var graphic in Graphics) graphic.MarkAllDirty();
    }

    public void UpdateMeshes()
    {
        if (treeVersion != RectTransform.TreeVersion) Collect();
        if (atlasVersion != InterfaceAtlas.Version)
        {
            atlasVersion = InterfaceAtlas.Version;
            foreach (var graphic in graphics)
            {
                graphic.MarkVerticesDirty();
                graphic.MarkMaterialDirty();
            }
        }

        if (pictureVersion != InterfaceAtlas.PictureVersion)
        {
            pictureVersion = InterfaceAtlas.PictureVersion;
            foreach (var graphic in graphics) graphic.Place.IsTextureStale = true;
        }

        if (size != canvas.PixelSize)
        {
            size = canvas.PixelSize;
            isChanged = true;
        }

        UpdateGroups();
        UpdateClips();
        isUpdating = true;
        foreach (ref var part in CollectionsMarshal.AsSpan(parts)) Update(ref part);
        if (Rehearsal.IsAskedFor) ReserveAll();
        isUpdating = false;
    }

    public void Draw(in DrawContext context)
    {
        if (isChanged) FillMesh();
        if (indexCount == 0) return;
        var toClip = GetClipMatrix(context);
        var material = canvas.Mode == CanvasMode.World ? inWorld : standard;
        for (var i = 0; i < segmentCount; i++) segments[i].Draw(context, mesh, material, toClip);
    }

    /// <summary>Draws only the graphics of nested canvases on some layers.</summary>
    public void DrawNested(in DrawContext context, int layers)
    {
        FillMesh(layers);
        Draw(context);
        isChanged = true;
    }

    static Material MakeWorldMaterial()
    {
        var material = InterfaceShader.MakeMaterial(InterfaceShader.Standard);
        material.Depth = DepthMode.Test;
        return material;
    }

    void Collect()
    {
        treeVersion = RectTransform.TreeVersion;
        isChanged = true;
        graphics.Clear();
        parts.Clear();
        groups.Clear();
        clips.Clear();
        groups.Add(new Group { Parent = -1, Alpha = 1 });
        clips.Add(new Clip { Parent = -1, Area = ClipArea.Everywhere });
        Collect(canvas.Transform, clip: 0, group: 0);
    }

    void Collect(Transform place, int clip, int group)
    {
        var own = place.GetComponent<Canvas>();
        if (!place.WorldObject.ActiveInScene || own.Exists() && !own.IsOn) return;
        var components = place.WorldObject.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not CanvasGroup { IsOn: true } component) continue;
            groups.Add(new Group { Component = component, Parent = component.IgnoreParentGroups ? 0 : group });
            group = groups.Count - 1;
        }

        var (outerClip, mask) = (clip, (Mask?)null);
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not SceneBehaviour { IsOn: true } and (RectMask or Mask)) continue;
            if (components[i] is not (RectMask or Mask)) continue;
            if (!mask.Exists()) mask = components[i] as Mask;
            if (clipPlaces.Count < clips.Count) clipPlaces.Add(new GraphicPlace());
            clips.Add(new Clip { Component = (SceneBehaviour)components[i], Place = clipPlaces[clips.Count - 1], Parent = clip });
            clip = clips.Count - 1;
        }

        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not Graphic { IsOn: true } graphic) continue;
            graphics.Add(graphic);
            parts.Add(new Part { Graphic = graphic, Mask = mask, Clip = outerClip, Group = group });
        }

        for (var i = 0; i < place.ChildCount; i++) Collect(place.Child(i), clip, group);
    }

    void UpdateGroups()
    {
        var all = CollectionsMarshal.AsSpan(groups);
        for (var i = 1; i < all.Length; i++)
        {
            all[i].Alpha = all[all[i].Parent].Alpha * all[i].Component.Alpha;
        }
    }

    void UpdateClips()
    {
        var all = CollectionsMarshal.AsSpan(clips);
        for (var i = 1; i < all.Length; i++)
        {
            ref var clip = ref all[i];
            clip.Place.Follow(clip.Component.Transform, canvas.Transform);
            var area = GetArea(clip).Within(all[clip.Parent].Area);
            isChanged |= area != clip.Area;
            clip.Area = area;
        }
    }

    ClipArea GetArea(in Clip clip)
    {
        var rect = clip.Component.Transform is RectTransform transform ? transform.Rect : default;
        var (min, max) = GetBox(clip.Place, rect.Min, rect.Max);
        (min, max) = (Round(min), Round(max));
        var area = new ClipArea(min, max, clip.Component is RectMask mask ? mask.Radius * canvas.ScaleFactor : 0);
        if (clip.Component is not Mask || clip.Component.GetComponent<Image>().OrNull() is not { } image) return area;
        if (image.OverrideSprite.OrNull() is not { } sprite || !InterfaceAtlas.TryGet(sprite.Texture, 0, out var place)) return area;
        var scale = canvas.ScaleFactor / image.PixelsPerUnit;
        return area with
        {
            Picture = new Vector4(min, max.X - min.X, max.Y - min.Y),
            Texels = new Vector4(place.Min + sprite.Part.Min, sprite.Part.Width, sprite.Part.Height),
            Border = image.Kind == ImageKind.Sliced ? sprite.Border * scale : default,
            TexelsPerPixel = 1 / scale,
        };
    }

    void Update(ref Part part)
    {
        var (graphic, place) = (part.Graphic, part.Graphic.Place);
        var (sharpness, shift) = (place.Sharpness, place.Shift);
        isChanged |= place.Follow(graphic.Transform, canvas.Transform);
        if (graphic is Text)
        {
            place.Shift = place.IsPlain ? FindShift(place.ToCanvas.M41 * canvas.ScaleFactor + size.X / 2) : 0;
            if (sharpness != place.Sharpness || shift != place.Shift) graphic.MarkVerticesDirty();
        }

        var isVisible = IsVisible(part);
        isChanged |= isVisible != part.IsVisible;
        part.IsVisible = isVisible;
        if (!isVisible && !Rehearsal.IsAskedFor) return;

        Color32 tint = graphic.Tint * new Color(1, 1, 1, groups[part.Group].Alpha);
        isChanged |= tint != part.Tint;
        part.Tint = tint;
        var corners = graphic.GetMesh().Corners;
        if (place.IsMeshNew || place.IsTextureStale)
        {
            isChanged = true;
            place.IsMeshNew = place.IsTextureStale = false;
            FindPicture(graphic, corners);
        }
    }

    void FindPicture(Graphic graphic, ReadOnlySpan<MeshBuilder.Corner> corners)
    {
        try
        {
            graphic.Place.Find(graphic.MainTexture, GetShrinking(graphic, corners));
        }
        catch (Exception error)
        {
            Log.Exception(error, graphic);
        }
    }

    bool IsVisible(in Part part)
    {
        if (part.Graphic.IsCulled || groups[part.Group].Alpha <= 0 || part.Mask.OrNull() is { ShowMaskGraphic: false }) return false;
        var area = clips[part.Clip].Area;
        if (area.IsEmpty) return false;
        var rect = part.Graphic.RectTransform.Rect;
        var (min, max) = GetBox(part.Graphic.Place, rect.Min - new Vector2(Overhang), rect.Max + new Vector2(Overhang));
        return max.X > Math.Max(0, area.Min.X) && max.Y > Math.Max(0, area.Min.Y) && min.X < Math.Min(size.X, area.Max.X) && min.Y < Math.Min(size.Y, area.Max.Y);
    }

    /// <summary>The upright box around a rectangle of a part, in pixels of the canvas.</summary>
    (Vector2 Min, Vector2 Max) GetBox(GraphicPlace place, Vector2 min, Vector2 max)
    {
        var m = place.ToCanvas;
        var center = Vector3.Transform(new Vector3((min + max) / 2, 0), m);
        var half = (max - min) / 2;
        var reach = new Vector2(MathF.Abs(m.M11) * half.X + MathF.Abs(m.M21) * half.Y, MathF.Abs(m.M12) * half.X + MathF.Abs(m.M22) * half.Y);
        var middle = new Vector2(center.X, center.Y);
        var scale = canvas.ScaleFactor;
        return ((middle - reach) * scale + size / 2, (middle + reach) * scale + size / 2);
    }

    /// <summary>Texels for each pixel on the screen, by the first quad.</summary>
    float GetShrinking(Graphic graphic, ReadOnlySpan<MeshBuilder.Corner> corners)
    {
        if (corners.Length < 3 || !graphic.MainTexture.Exists() || graphic is Text) return 1;
        var texels = Vector2.Abs(corners[2].Uv - corners[0].Uv) * graphic.MainTexture.Size;
        var way = corners[2].Position - corners[0].Position;
        var m = graphic.Place.ToCanvas;
        var scale = MathF.Sqrt(m.M11 * m.M11 + m.M12 * m.M12) * canvas.ScaleFactor;
        return Math.Min(texels.X / Math.Max(MathF.Abs(way.X) * scale, 0.01f), texels.Y / Math.Max(MathF.Abs(way.Y) * scale, 0.01f));
    }

    void FillMesh(int layers = Layers.All)
    {
        isChanged = false;
        vertexCount = indexCount = segmentCount = 0;
        foreach (ref var clip in CollectionsMarshal.AsSpan(clips)) clip.Segment = null;
        foreach (ref readonly var part in CollectionsMarshal.AsSpan(parts))
            if (part.IsVisible && (layers == Layers.All || (layers & 1 << part.Graphic.Canvas!.WorldObject.Layer) != 0))
                Add(part);

        mesh.Take(vertices, vertexCount, indices, indexCount);
    }

    void Add(in Part part)
    {
        var (graphic, place) = (part.Graphic, part.Graphic.Place);
        var source = graphic.GetMesh();
        if (source.IndexCount == 0) return;
        Reserve(vertexCount + source.VertexCount, indexCount + source.IndexCount);
        var kind = graphic is Text ? PictureKind.Letter : place.OwnTexture.Exists() ? PictureKind.OwnTexture : PictureKind.Atlas;
        var clip = GetClip(part.Clip, graphic.Material, place.OwnTexture);
        var mode = new Color32((byte)clip, (byte)kind, 0, 0);
        var target = vertices.AsSpan(vertexCount, source.VertexCount);
        AddCorners(source.Corners, target, graphic, mode, part.Tint);
        var extras = source.Extras;
        for (var i = 0; i < extras.Length; i++) target[i].Uv1 = extras[i].Uv1;
        foreach (var index in source.Indices) indices[indexCount++] = vertexCount + index;
        vertexCount += source.VertexCount;
        segments[segmentCount - 1].IndexCount += source.IndexCount;
    }

    void AddCorners(ReadOnlySpan<MeshBuilder.Corner> corners, Span<InterfaceVertex> target, Graphic graphic, Color32 mode, Color32 tint)
    {
        var place = graphic.Place;
        var matrix = place.ToCanvas;
        var scale = canvas.ScaleFactor;
        var middle = new Vector3(size / 2, 0);
        var (uvStart, uvScale) = (place.UvStart, place.UvScale);
        var start = matrix.Translation * scale + middle;
        var isSharp = place.IsPlain && graphic.HasSharpEdges;
        if (place.IsPlain && graphic is Text) start = Round(start with { X = start.X - place.Shift });
        var isTinted = tint != new Color32(255, 255, 255);
        for (var i = 0; i < corners.Length; i++)
        {
            ref readonly var corner = ref corners[i];
            var position = place.IsPlain ? start + corner.Position * scale : Vector3.Transform(corner.Position, matrix) * scale + middle;
            if (isSharp) position = Round(position);
            var color = corner.Color;
            if (isTinted) color = Multiply(color, tint);
            target[i] = new InterfaceVertex(position, uvStart + corner.Uv * uvScale, color, mode, default);
        }
    }

    /// <summary>The clip's number in the segment that takes the next part; begins a segment where needed.</summary>
    int GetClip(int index, Material? material, Texture? texture)
    {
        ref var clip = ref CollectionsMarshal.AsSpan(clips)[index];
        var last = segmentCount > 0 ? segments[segmentCount - 1] : null;
        if (last is null || !last.Takes(material, texture, needsClip: index > 0 && clip.Segment != last))
        {
            if (segmentCount == segments.Count) segments.Add(new CanvasSegment());
            last = segments[segmentCount++];
            last.Begin(indexCount, material, texture);
            foreach (ref var other in CollectionsMarshal.AsSpan(clips))
                if (other.Segment == last)
                    other.Segment = null;
        }

        if (index == 0) return 0;
        if (clip.Segment != last) (clip.Segment, clip.Number) = (last, last.AddClip(clip.Area));
        return clip.Number;
    }

    /// <summary>From pixels of the canvas to clip space. In front of its camera that is the same wherever the camera is, and so exact.</summary>
    Matrix4x4 GetClipMatrix(in DrawContext context)
    {
        var toUnits = Matrix4x4.CreateTranslation(new Vector3(-size / 2, 0)) * Matrix4x4.CreateScale(1 / canvas.ScaleFactor);
        if (canvas.Mode == CanvasMode.Overlay)
            return Matrix4x4.CreateScale(2 / size.X, 2 / size.Y, 0) * Matrix4x4.CreateTranslation(-1, -1, 0);
        if (canvas.Mode == CanvasMode.World || canvas.Camera.OrNull() is not { } camera)
            return toUnits * canvas.Transform.LocalToWorld * context.ViewProjection;

        var scale = canvas.Transform.LocalScale.X;
        return toUnits * Matrix4x4.CreateScale(scale, scale, -scale) * Matrix4x4.CreateTranslation(0, 0, -canvas.Distance) * camera.Projection;
    }

    /// <summary>Makes room for everything at once, and for as much again that may be added later: growing in a battle would allocate some 100 kB.</summary>
    void ReserveAll()
    {
        var (allVertices, allIndices) = (0, 0);
        foreach (var graphic in graphics)
        {
            var source = graphic.GetMesh();
            (allVertices, allIndices) = (allVertices + source.VertexCount, allIndices + source.IndexCount);
        }

        Reserve(allVertices, allIndices);
        var most = Math.Max(graphics.Count * 2, LeastParts);
        graphics.EnsureCapacity(most);
        parts.EnsureCapacity(most);
        groups.EnsureCapacity(Math.Max(groups.Count * 2, LeastGroups));
        clips.EnsureCapacity(Math.Max(clips.Count * 2, LeastGroups));
    }

    void Reserve(int vertexCount, int indexCount)
    {
        if (vertexCount > vertices.Length) Array.Resize(ref vertices, vertexCount * 2);
        if (indexCount > indices.Length) Array.Resize(ref indices, indexCount * 2);
    }

    static float FindShift(float x) => MathF.Floor((x - MathF.Floor(x)) * 4 + 0.5f) % 4 / 4;

    static Color32 Multiply(Color32 a, Color32 b) =>
        new((byte)(a.R * b.R / 255), (byte)(a.G * b.G / 255), (byte)(a.B * b.B / 255), (byte)(a.A * b.A / 255));

    static Vector2 Round(Vector2 v) => new(MathF.Floor(v.X + 0.5f), MathF.Floor(v.Y + 0.5f));

    static Vector3 Round(Vector3 v) => new(MathF.Floor(v.X + 0.5f), MathF.Floor(v.Y + 0.5f), v.Z);
}
