/*
 * Holds what a draw needs besides geometry: a shader, named values, keywords and render state. The
 * typed getters and setters all pass through to Values, which GpuProgram.Apply reads by name.
 * Keywords select a variant of the shader; its number is cached and worked out again only after
 * the shader, the keywords or the global keyword version change. The private stored properties at
 * the end turn file data into calls of the same setters.
 */
namespace OrrinEngine;

/// <summary>A shader with its values and its render state.</summary>
public sealed class Material : EngineObject
{
    static readonly PropertyId colorName = "_Color";
    static readonly PropertyId textureName = "_MainTex";

    readonly HashSet<string> keywords = [];
    int variant;
    /// <summary>
    /// The global keyword version for which variant was computed. Setting it to -1 forces a new
    /// lookup, which relies on the global version never being -1.
    /// </summary>
    int variantVersion = -1;

    public Material() : this(Shader.Standard) { }

    public Material(Shader shader)
    {
        Shader = shader;
        Name = shader.Name;
        // Gives "_Color" a value from the start, so a global value of that name does not show
        // through in Apply.
        Color = Color.White;
    }

    public Shader Shader
    {
        get;
        set
        {
            // A variant number belongs to one shader, so the cached one must not outlive the
            // change. Name, values and render state stay as they are.
            field = value;
            variantVersion = -1;
        }
    }

    /// <summary>Drawing order: lower numbers are drawn first. See <see cref="RenderQueue"/>.</summary>
    [Stored]
    public int Queue { get; set; } = RenderQueue.Geometry;

    [Stored]
    public BlendMode Blend { get; set; }

    [Stored]
    public CullMode Cull { get; set; }

    [Stored]
    public DepthMode Depth { get; set; }

    public StencilMode Stencil { get; set; }

    public ShaderValues Values { get; } = new();

    /// <summary>The shader value "_Color".</summary>
    [Stored]
    public Color Color
    {
        get => Values.GetColor(colorName);
        set => Values.SetColor(colorName, value);
    }

    /// <summary>The shader value "_MainTex".</summary>
    [Stored]
    public Texture? Texture
    {
        get => Values.GetTexture(textureName);
        set => Values.SetTexture(textureName, value);
    }

    public bool Has(PropertyId name) => Values.Has(name);

    public float GetFloat(PropertyId name) => Values.GetFloat(name);

    public Vector4 GetVector(PropertyId name) => Values.GetVector(name);

    public Color GetColor(PropertyId name) => Values.GetColor(name);

    public Texture? GetTexture(PropertyId name) => Values.GetTexture(name);

    public void SetFloat(PropertyId name, float value) => Values.SetFloat(name, value);

    public void SetVector(PropertyId name, Vector4 value) => Values.SetVector(name, value);

    public void SetVector(PropertyId name, Vector3 value) => Values.SetVector(name, value);

    public void SetVector(PropertyId name, Vector2 value) => Values.SetVector(name, value);

    public void SetColor(PropertyId name, Color value) => Values.SetColor(name, value);

    public void SetMatrix(PropertyId name, in Matrix4x4 value) => Values.SetMatrix(name, value);

    public void SetTexture(PropertyId name, Texture? value) => Values.SetTexture(name, value);

    public bool IsKeywordOn(string keyword) => keywords.Contains(keyword);

    public void SetKeyword(string keyword, bool on)
    {
        // Add and Remove return true only if the set changed. Setting the same state each frame,
        // as FullScreen.Finish does, therefore keeps the cached variant.
        if (on ? keywords.Add(keyword) : keywords.Remove(keyword)) variantVersion = -1;
    }

    /// <summary>Copies the material. Textures are shared.</summary>
    public Material Copy()
    {
        var copy = new Material(Shader) { Name = Name, Queue = Queue, Blend = Blend, Cull = Cull, Depth = Depth, Stencil = Stencil };
        // Values and keywords go into the copy's own collections, so later changes to one
        // material's keywords do not reach the other.
        copy.Values.CopyFrom(Values);
        copy.keywords.UnionWith(keywords);
        return copy;
    }

    /// <summary>The shader's name, as stored in files.</summary>
    [Stored]
    string ShaderName
    {
        get => Shader.Name;
        // Goes through the Shader property, so that the cached variant is dropped too. An unknown
        // name fails here, while loading, and not at the first draw.
        set => Shader = Shader.Find(value).OrNull() ?? throw new FormatException($"There is no shader \"{value}\".");
    }

    /// <summary>The values of the shader's other properties, as stored in files.</summary>
    [Stored]
    Dictionary<string, float> Floats
    {
        get;
        set
        {
            field = value;
            // Adds to Values or overwrites there, but removes nothing: assigning a set with only
            // "a" leaves an earlier "b" in place.
            foreach (var (name, number) in value) SetFloat(name, number);
        }
    } = [];

    /// <inheritdoc cref="Floats"/>
    [Stored]
    Dictionary<string, Color> Colors
    {
        get;
        set
        {
            field = value;
            foreach (var (name, color) in value) SetColor(name, color);
        }
    } = [];

    /// <inheritdoc cref="Floats"/>
    [Stored]
    Dictionary<string, Texture> Textures
    {
        get;
        set
        {
            field = value;
            foreach (var (name, texture) in value) SetTexture(name, texture);
        }
    } = [];

    [Stored]
    List<string> Keywords
    {
        // Returns a new list; changing it has no effect on the material. Assign a list to replace
        // the whole set.
        get => [.. keywords];
        set
        {
            keywords.Clear();
            keywords.UnionWith(value);
            variantVersion = -1;
        }
    }

    /// <summary>
    /// The variant covers keywords only; instancing is a separate choice, so one material can serve
    /// both kinds of draw.
    /// </summary>
    internal GpuProgram Program(bool instanced) => Shader.Program(Variant(), instanced);

    /// <summary>False while its first draw would have to compile its shader.</summary>
    internal bool HasProgram(bool instanced) => Shader.HasProgram(Variant(), instanced);

    int Variant()
    {
        // Covers both reasons for a new lookup: a local change has set -1, and a global one has
        // moved the version on, say from 3 to 4. Otherwise a draw costs one comparison.
        if (variantVersion == Shader.GlobalKeywordVersion) return variant;
        variantVersion = Shader.GlobalKeywordVersion;
        return variant = Shader.VariantFor(keywords);
    }
}
