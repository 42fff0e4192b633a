using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace OrrinEngine;

/// <summary>
/// A vertex and a fragment shader in GLSL 3.30. Both see the camera's values (uVP, uEye, uSun, uTime …), and the vertex shader the pose uModel. Names
/// in <c>#if</c> lines are keywords that materials switch on.
/// </summary>
public sealed partial class Shader : EngineObject
{
    /// <summary>Vertex shader for passes that cover the whole picture. It passes the coordinates vUv to the fragment shader.</summary>
    public const string ScreenVertex = ShaderSources.ScreenVertex;

    [KeptState("Compiled shaders last as long as the process.")]
    static readonly Dictionary<string, Shader> named = [];

    static readonly HashSet<string> globalKeywords = [];

    [KeptState("Compiled shaders last as long as the process.")]
    static int lastNumber;

    readonly string vertex;
    readonly string fragment;
    readonly string[] keywords;
    readonly Dictionary<int, GpuProgram> programs = [];

    /// <summary>Creates a shader that <see cref="Find"/> knows by its name.</summary>
    public Shader(string name, string vertex, string fragment)
    {
        Name = name;
        (this.vertex, this.fragment) = (vertex, fragment);
        keywords = KeywordLine().Matches(vertex + "\n" + fragment)
            .SelectMany(line => Word().Matches(line.Groups[1].Value))
            .Select(word => word.Value)
            .Where(word => word is not ("defined" or "INSTANCED"))
            .Distinct()
            .ToArray();
        Number = Interlocked.Increment(ref lastNumber);
        lock (named) named[name] = this;
    }

    /// <summary>Lit by sun and sky. Values: _MainTex, _Color, _EmissionColor, _Gloss; keyword CUTOUT.</summary>
    public static Shader Standard { get; } = new("Standard", ShaderSources.StandardVertex, ShaderSources.StandardFragment);

    /// <summary>Texture times colour, without lighting. Values: _MainTex, _Color.</summary>
    public static Shader Unlit { get; } = new("Unlit", ShaderSources.StandardVertex, ShaderSources.UnlitFragment);

    /// <summary>Global shader values, used where a material has none of its own.</summary>
    public static ShaderValues Globals { get; } = new();

    internal static int GlobalKeywordVersion { get; private set; }

    internal int Number { get; }

    public static Shader? Find(string name)
    {
        lock (named)
        {
            if (!named.ContainsKey(name)) MakeDeclared();
            return named.GetValueOrDefault(name);
        }
    }

    /// <summary>Switches a keyword on or off for all materials.</summary>
    public static void SetGlobalKeyword(string keyword, bool on)
    {
        if (on ? globalKeywords.Add(keyword) : globalKeywords.Remove(keyword)) GlobalKeywordVersion++;
    }

    /// <summary>A bit for each of this shader's keywords that is on.</summary>
    internal int VariantFor(HashSet<string> own)
    {
        var variant = 0;
        for (var i = 0; i < keywords.Length; i++)
            if (own.Contains(keywords[i]) || globalKeywords.Contains(keywords[i]))
                variant |= 1 << i;

        return variant;
    }

    /// <summary>The compiled form, made on first use. A shader with an error draws nothing, after one log line.</summary>
    internal GpuProgram Program(int variant, bool instanced)
    {
        var key = KeyOf(variant, instanced);
        return programs.TryGetValue(key, out var program) ? program : programs[key] = Compile(variant, instanced);
    }

    internal bool HasProgram(int variant, bool instanced) => programs.ContainsKey(KeyOf(variant, instanced));

    protected override void OnGone()
    {
        foreach (var program in programs.Values) program.Free();
        programs.Clear();
        lock (named)
            if (named.GetValueOrDefault(Name) == this)
                named.Remove(Name);
    }

    /// <summary>Creates the shaders that are declared in static fields of classes which have not been used yet.</summary>
    static void MakeDeclared()
    {
        foreach (var assembly in EngineAssemblies.All)
            foreach (var type in assembly.GetTypes())
                if (!type.ContainsGenericParameters && type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic).Any(field => field.FieldType == typeof(Shader)))
                    RuntimeHelpers.RunClassConstructor(type.TypeHandle);
    }

    static int KeyOf(int variant, bool instanced) => variant * 2 + (instanced ? 1 : 0);

    GpuProgram Compile(int variant, bool instanced)
    {
        var header = "#version 330\n" + (instanced ? "#define INSTANCED\n" : "")
            + string.Concat(keywords.Where((_, i) => (variant & 1 << i) != 0).Select(word => $"#define {word}\n"))
            + ShaderSources.Common;
        return new GpuProgram(this, header + (vertex.Contains("uModel") ? ShaderSources.Vertex : "") + vertex, header + fragment);
    }

    [ResetState]
    static void Reset()
    {
        Globals.Clear();
        globalKeywords.Clear();
        GlobalKeywordVersion++;
    }

    [GeneratedRegex(@"^\s*#(?:if|ifdef|ifndef|elif)\b(.*)$", RegexOptions.Multiline)]
    private static partial Regex KeywordLine();

    [GeneratedRegex(@"[A-Za-z_]\w*")]
    private static partial Regex Word();
}
