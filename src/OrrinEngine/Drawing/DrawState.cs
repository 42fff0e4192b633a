/*
 * Puts a material into force for the draw calls that follow: DrawContext calls Use, which picks
 * the program, applies the values and hands the blend, cull, depth and stencil modes to one setter
 * each. The static fields mirror what was sent last, and Use and the setters return early on a
 * match. The mirror holds only while these states change here alone, so code that sets them
 * directly must call Forget before the next Use.
 */
using Silk.NET.OpenGL;

namespace OrrinEngine;

/// <summary>The OpenGL state that was set last, so that only changes are sent.</summary>
[KeptState("It belongs to the window and its OpenGL context.")]
static class DrawState
{
    static Material? material;
    static ShaderValues? own;
    static GpuProgram? program;
    static (int Material, int Own, int Globals) versions;
    static BlendMode? blend;
    static CullMode? cull;
    static DepthMode? depth;
    static StencilMode? stencil;

    /// <summary>Forgets the cached GPU state. Call it when other code may have changed that state.</summary>
    public static void Forget()
    {
        // Null matches no program or mode, so the next Use sends everything. The versions can
        // stay, as they count only when the program matches too.
        material = null;
        own = null;
        program = null;
        blend = null;
        cull = null;
        depth = null;
        stencil = null;
    }

    /// <summary>Binds a material for the next draw call. Returns null when its shader doesn't compile.</summary>
    public static GpuProgram? Use(GL gl, Material next, ShaderValues? nextOwn, bool instanced)
    {
        var nextProgram = next.Program(instanced);
        if (!nextProgram.IsValid) return null;
        // Versions reveal values that changed while the references stayed the same. Missing own
        // values count as 0; comparing nextOwn itself tells them from a set at version 0.
        var nextVersions = (next.Values.Version, nextOwn?.Version ?? 0, Shader.Globals.Version);
        if (nextProgram == program && next == material && nextOwn == own && nextVersions == versions) return program;

        if (nextProgram != program) nextProgram.Use(gl);
        nextProgram.Apply(gl, nextOwn, next.Values);
        material = next;
        own = nextOwn;
        program = nextProgram;
        versions = nextVersions;
        SetBlend(gl, next.Blend);
        SetCull(gl, next.Cull);
        SetDepth(gl, next.Depth);
        SetStencil(gl, next.Stencil);
        return program;
    }

    static void SetBlend(GL gl, BlendMode mode)
    {
        if (blend == mode) return;
        blend = mode;
        if (mode == BlendMode.Opaque)
        {
            gl.Disable(EnableCap.Blend);
            return;
        }

        gl.Enable(EnableCap.Blend);
        gl.BlendEquation(mode == BlendMode.Darker ? BlendEquationModeEXT.Min : BlendEquationModeEXT.FuncAdd);
        var (from, onto) = mode switch
        {
            BlendMode.Alpha => (BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha),
            BlendMode.Premultiplied => (BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha),
            BlendMode.Additive => (BlendingFactor.SrcAlpha, BlendingFactor.One),
            BlendMode.Multiply => (BlendingFactor.DstColor, BlendingFactor.Zero),
            _ => (BlendingFactor.One, BlendingFactor.One),
        };
        // Alpha becomes source + target * (1 - source), so 0.5 over 0.5 gives 0.75. Darker takes
        // the minimum instead, for which OpenGL ignores the factors.
        gl.BlendFuncSeparate(from, onto, BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha); // the alpha that is there stays meaningful
    }

    static void SetCull(GL gl, CullMode mode)
    {
        if (cull == mode) return;
        cull = mode;
        if (mode == CullMode.None)
        {
            gl.Disable(EnableCap.CullFace);
            return;
        }

        gl.Enable(EnableCap.CullFace);
        gl.CullFace(mode == CullMode.Back ? TriangleFace.Back : TriangleFace.Front);
    }

    static void SetDepth(GL gl, DepthMode mode)
    {
        if (depth == mode) return;
        depth = mode;
        if (mode == DepthMode.Ignore)
            gl.Disable(EnableCap.DepthTest);
        else
            gl.Enable(EnableCap.DepthTest);

        // OpenGL applies this mask to depth clears too: after Test or Ignore they change nothing
        // until it is on again.
        gl.DepthMask(mode == DepthMode.TestAndWrite);
        gl.DepthFunc(DepthFunction.Lequal);
    }

    static void SetStencil(GL gl, StencilMode mode)
    {
        if (stencil == mode) return;
        stencil = mode;
        if (mode.Use == StencilUse.None)
        {
            gl.Disable(EnableCap.StencilTest);
            return;
        }

        gl.Enable(EnableCap.StencilTest);
        // Write passes everywhere, the other uses only where the stencil equals Mark in all 8
        // bits.
        gl.StencilFunc(mode.Use == StencilUse.Write ? StencilFunction.Always : StencilFunction.Equal, mode.Mark, 255);
        // The stencil changes only where the stencil and depth tests both pass. With Mark 1, Raise
        // turns a 1 into 2; Lower with Mark 2 turns it back.
        gl.StencilOp(StencilOp.Keep, StencilOp.Keep, mode.Use switch
        {
            StencilUse.Write => StencilOp.Replace,
            StencilUse.Raise => StencilOp.Incr,
            StencilUse.Lower => StencilOp.Decr,
            _ => StencilOp.Keep,
        });
    }
}
