using Silk.NET.OpenGL;

namespace OrrinEngine;

/// <summary>One camera's view in the current frame: its target, its rectangle and its matrices.</summary>
/// <param name="Target">Null draws into the window.</param>
/// <param name="Area">The part of the target to draw into, in pixels.</param>
readonly record struct View(RenderTexture? Target, Rect Area, FrameValues Values, DrawContext Context, bool IsMirrored)
{
    /// <summary>Sets this view's state on the GPU, whatever was set before.</summary>
    public void Bind(GL gl)
    {
        BindTarget(gl, Target);
        gl.Viewport((int)Area.Min.X, (int)Area.Min.Y, (uint)Area.Width, (uint)Area.Height);
        gl.FrontFace(IsMirrored ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
        gl.Disable(EnableCap.ScissorTest);
        Values.Send(gl);
        DrawState.Forget();
    }

    public void Clear(GL gl, ClearMode mode, Color color)
    {
        if (mode == ClearMode.Nothing) return;
        Context.Clip(Area);
        gl.DepthMask(true);
        gl.StencilMask(255);
        gl.ClearColor(color.R, color.G, color.B, color.A);
        var depth = ClearBufferMask.DepthBufferBit | ClearBufferMask.StencilBufferBit;
        gl.Clear(mode == ClearMode.Depth ? depth : depth | ClearBufferMask.ColorBufferBit);
        Context.Clip(null);
    }

    public static void BindTarget(GL gl, RenderTexture? target)
    {
        if (target.Exists())
            target.BindAsTarget(gl);
        else
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
    }
}
