/// <summary>The game's standard text. A line that is too long can end in dots, and the preferred width can be limited.</summary>
public class CustomText : Text
{
    public static readonly string Ellipsis = "...";

    /// <summary>Keeps the text in one line and cuts it at the right edge with dots.</summary>
    [Stored] public bool UseEllipsis;

    [Stored] public bool LimitPreferredWidth;

    /// <summary>Largest preferred width in that case, in units.</summary>
    [Stored] public float MaxPreferredWidth;

    /// <summary>Wraps plain text only at its own line breaks.</summary>
    [Stored] public bool replaceSpace;

    readonly TextGenerator ellipsisGenerator = new();
    int replacedWithEllipsisCharacterCount;
    bool isOverEdge;

    [Stored]
    public override string text
    {
        get => base.text;
        set => base.text = replaceSpace && !RichText ? value?.Replace(' ', '\u00A0')! : value;
    }

    public override float PreferredWidth => LimitPreferredWidth ? Math.Min(MaxPreferredWidth, base.PreferredWidth) : base.PreferredWidth;

    /// <summary>True if the end of the text is replaced with dots.</summary>
    public bool EllipsisActive => UseEllipsis && isOverEdge && replacedWithEllipsisCharacterCount > 0;

    /// <summary>Number of displayed characters, including markup.</summary>
    protected int ShownLength => EllipsisActive ? Generator.SourceOfQuad(KeptQuads) : Generator.VisibleCharacterCount;

    /// <summary>The number of characters that stay before the dots.</summary>
    int KeptQuads => Math.Max(1, Generator.VertexCount / 4 - replacedWithEllipsisCharacterCount);

    /// <summary>Where the right edge is, in the generator's pixels.</summary>
    float RightEdge => GetPixelAdjustedRect().Max.X * PixelsPerUnit;

    /// <summary>True if a vertex lies to the right of the text's rectangle.</summary>
    public bool IsOverEdge(in UiVertex lastVertex) => lastVertex.Position.X > RightEdge + 1; // a letter's picture has a clear rim

    /// <summary>Number of characters that have to be removed for the dots, which are generated here; 0 if the font has none.</summary>
    public int CalcNeedReplaceWithEllipsisCharacterCount(in TextSettings settings, TextGenerator vertices)
    {
        if (vertices.VertexCount < 4 || !ellipsisGenerator.Populate(Ellipsis, settings with { BestFit = false, Size = vertices.UsedSize })) return 0;
        var limit = RightEdge - (ellipsisGenerator.GetVertex(ellipsisGenerator.VertexCount - 2).Position.X - ellipsisGenerator.GetVertex(0).Position.X);
        var kept = vertices.VertexCount;
        while (kept > 0 && vertices.GetVertex(kept - 3).Position.X > limit) kept -= 4;
        return (vertices.VertexCount - kept) / 4;
    }

    /// <summary>Adds the generated dots to the right of a vertex, on the same baseline.</summary>
    public void PopulateEllipsis(in UiVertex startVertex, MeshBuilder mesh) =>
        Copy(ellipsisGenerator, ellipsisGenerator.VertexCount, startVertex.Position.X - ellipsisGenerator.GetVertex(0).Position.X, mesh);

    /// <summary>A font size at which all characters are visible, as a starting point for best fit. Sizes are tried in descending order.</summary>
    public int CalcBestFitMin(in TextSettings settings, int tempSize, ref int minSize, ref int maxSize)
    {
        for (; minSize + 1 < tempSize; tempSize = (tempSize + minSize) / 2)
        {
            if (!Generator.Populate(ShownText, settings with { MinSize = tempSize })) break;
            if (!IsAllSeen) continue;

            var more = 0;
            while (2 * more + 1 < maxSize - tempSize && Generator.Populate(ShownText, settings with { MinSize = tempSize + more + 1 }) && IsAllSeen) more++;
            return tempSize + more;
        }

        return minSize;
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        var settings = GetMeshSettings();
        if (settings is { BestFit: true, HorizontalOverflow: HorizontalOverflow.Wrap, VerticalOverflow: VerticalOverflow.Truncate })
        {
            var (minSize, maxSize) = (settings.MinSize, settings.MaxSize);
            settings.MinSize = CalcBestFitMin(settings, maxSize, ref minSize, ref maxSize);
        }

        // a line that is cut begins at the left edge: a centred one would begin outside
        var fromLeft = settings with { Alignment = settings.Alignment - (int)settings.Alignment % 3 };
        isOverEdge = UseEllipsis && Generator.Populate(ShownText, fromLeft) && IsOverEdge(Generator.GetVertex(Generator.VertexCount - 2));
        replacedWithEllipsisCharacterCount = isOverEdge ? CalcNeedReplaceWithEllipsisCharacterCount(fromLeft, Generator) : 0;
        if (EllipsisActive)
        {
            Copy(Generator, 4 * KeptQuads, 0, mesh);
            PopulateEllipsis(Generator.GetVertex(4 * KeptQuads - 2), mesh);
        }
        else if (Generator.Populate(ShownText, settings))
        {
            Generator.AddTo(mesh, 1 / settings.ScaleFactor);
        }
    }

    protected virtual TextSettings GetMeshSettings()
    {
        var settings = GetGenerationSettings(GetPixelAdjustedRect().Size);
        return UseEllipsis ? settings with { HorizontalOverflow = HorizontalOverflow.Overflow } : settings;
    }

    /// <summary>The lower left corner and the width of the placeholder at an index, in units; null if it was cut off.</summary>
    protected (Vector2 Corner, float Width)? FindPlaceholder(int index)
    {
        if (index >= ShownLength) return null;
        var line = Generator.Lines.Count - 1;
        while (Generator.Lines[line].Start > index && line > 0) line--;
        var (x, width) = Generator.Characters[index];
        return (new Vector2(x, Generator.Lines[line].Baseline) / PixelsPerUnit, width / PixelsPerUnit);
    }

    bool IsAllSeen => Generator.VisibleCharacterCount >= ShownText.Length;

    void Copy(TextGenerator source, int count, float shift, MeshBuilder mesh)
    {
        var scale = PixelsPerUnit;
        Span<UiVertex> quad = stackalloc UiVertex[4];
        for (var i = 0; i < count; i += 4)
        {
            for (var corner = 0; corner < 4; corner++)
            {
                var vertex = source.GetVertex(i + corner);
                quad[corner] = vertex with { Position = (vertex.Position + new Vector3(shift, 0, 0)) / scale };
            }

            mesh.AddQuad(quad);
        }
    }
}
