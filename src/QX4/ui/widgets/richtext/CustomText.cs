/// <summary>The game's texts: one line that is too long can end in dots, and a text can ask for less room than it needs.</summary>
public class CustomText : Text
{
    public static readonly string Ellipsis = "...";

    /// <summary>Keeps the text on one line and cuts it at the right edge.</summary>
    [Stored] public bool UseEllipsis;

    [Stored] public bool LimitPreferredWidth;

    /// <summary>The most that it asks for then, in units.</summary>
    [Stored] public float MaxPreferredWidth;

    /// <summary>Lets plain texts break at their line breaks only.</summary>
    [Stored] public bool replaceSpace;

    readonly TextGenerator ellipsisGenerator = new();

    [Stored]
    public override string text
    {
        get => base.text;
        set => base.text = replaceSpace && !RichText ? value?.Replace(' ', '\u00A0')! : value;
    }

    public override float PreferredWidth => LimitPreferredWidth ? Math.Min(MaxPreferredWidth, base.PreferredWidth) : base.PreferredWidth;

    /// <summary>True while dots stand for the end of the text.</summary>
    public bool EllipsisActive { get; private set; }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        var settings = GetGenerationSettings(GetPixelAdjustedRect().Size);
        EllipsisActive = UseEllipsis && settings.Extents.X > 0 && LayoutGenerator.GetPreferredWidth(text, settings) > settings.Extents.X;
        if (EllipsisActive) BuildCutMesh(mesh, OnOneLine(settings));
        else base.BuildMesh(mesh);
    }

    static TextSettings OnOneLine(TextSettings settings) => settings with
    {
        HorizontalOverflow = HorizontalOverflow.Overflow,
        Alignment = settings.Alignment - (int)settings.Alignment % 3, // to the left: a centred one would begin outside
    };

    /// <summary>As many letters as there is room for before the dots, one at least.</summary>
    void BuildCutMesh(MeshBuilder mesh, in TextSettings settings)
    {
        if (!Generator.Populate(text, settings)) return;
        var hasDots = ellipsisGenerator.Populate(Ellipsis, settings with { BestFit = false, Size = Generator.UsedSize });
        var dotsStart = hasDots ? ellipsisGenerator.GetVertex(0).Position.X : 0;
        var dotsWidth = hasDots ? ellipsisGenerator.GetVertex(ellipsisGenerator.VertexCount - 2).Position.X - dotsStart : 0;
        var limit = settings.Extents.X * (1 - settings.Pivot.X) - dotsWidth;
        var kept = Generator.VertexCount;
        while (hasDots && kept > 4 && Generator.GetVertex(kept - 3).Position.X > limit) kept -= 4;

        Copy(Generator, kept, 0, mesh, settings.ScaleFactor);
        if (hasDots) Copy(ellipsisGenerator, ellipsisGenerator.VertexCount, Generator.GetVertex(kept - 2).Position.X - dotsStart, mesh, settings.ScaleFactor);
    }

    static void Copy(TextGenerator source, int count, float shift, MeshBuilder mesh, float scale)
    {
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
