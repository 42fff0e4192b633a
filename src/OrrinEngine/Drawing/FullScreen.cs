using Silk.NET.OpenGL;

namespace OrrinEngine;

/// <summary>Draws that cover the whole target: sky, copies and the last pass.</summary>
[KeptState("It belongs to the window and its OpenGL context.")]
static class FullScreen
{
    static readonly Shader sky = new("Sky", ShaderSources.ScreenVertex, ShaderSources.SkyFragment);
    static readonly Shader copy = new("Copy", ShaderSources.ScreenVertex, ShaderSources.CopyFragment);
    static readonly Shader final = new("Final", ShaderSources.ScreenVertex, ShaderSources.FinalFragment);
    static readonly Material copyMaterial = new(copy) { Depth = DepthMode.Ignore, Cull = CullMode.None };
    static readonly Material finalMaterial = new(final) { Depth = DepthMode.Ignore, Cull = CullMode.None };
    static readonly PropertyId clipToWorld = "uClipToWorld";
    static readonly PropertyId texel = "_Texel";
    static readonly PropertyId grade = "_Grade";

    static uint emptyArray;

    /// <summary>A clear sky that fades into the haze.</summary>
    public static Material DefaultSky() => new(sky) { Depth = DepthMode.Test, Cull = CullMode.None };

    public static void DrawSky(GL gl, in Matrix4x4 viewProjection)
    {
        if (!Lighting.Sky.Exists()) return;
        Matrix4x4.Invert(viewProjection, out var inverse);
        Shader.Globals.SetMatrix(clipToWorld, inverse);
        Draw(gl, Lighting.Sky);
    }

    /// <summary>Draws a texture over the whole bound target, optionally with a material.</summary>
    public static void Copy(GL gl, Texture source, Material? material)
    {
        material = material.OrNull() ?? copyMaterial;
        material.Texture = source;
        Draw(gl, material);
    }

    /// <summary>Draws the finished picture to the window with edge filter, contrast and vignette.</summary>
    public static void Finish(GL gl, RenderTexture picture)
    {
        finalMaterial.Texture = picture;
        finalMaterial.SetVector(texel, Vector2.One / picture.Size);
        finalMaterial.SetVector(grade, new Vector2(Lighting.Vignette, Lighting.Contrast));
        finalMaterial.SetKeyword("EDGE_FILTER", Quality.Current.HasEdgeFilter);
        Draw(gl, finalMaterial);
    }

    static void Draw(GL gl, Material material)
    {
        if (DrawState.Use(gl, material, null, instanced: false) is null) return;
        if (emptyArray == 0) emptyArray = gl.GenVertexArray();
        gl.BindVertexArray(emptyArray);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }
}
