/*
 * Keeps a texture together with the framebuffers that draw into it, and creates them on the first
 * use that needs the GPU, not in the constructor. With several samples a pixel, drawing goes to a
 * second, multisampled framebuffer, and its colours reach the texture only when Upload resolves
 * them. So BindAsTarget marks the texture as unresolved, and Read and CopyFrom call Upload on
 * their source before they take pixels from it. A frame of 0 means that nothing has been created
 * yet.
 */
using System.Diagnostics.CodeAnalysis;
using Silk.NET.OpenGL;

namespace OrrinEngine;

/// <summary>A texture that cameras draw into.</summary>
public sealed class RenderTexture : Texture
{
    readonly bool hasDepth;
    /// <summary>
    /// Used only without multisampling; otherwise sampledDepth takes its place.
    /// </summary>
    uint depth;
    uint frame;
    uint sampledFrame; // drawn into when there are several samples a pixel; its buffers follow
    uint sampledColor;
    uint sampledDepth;
    /// <summary>
    /// True from the moment the multisampled framebuffer is bound for drawing until Upload has
    /// copied its colours to the texture.
    /// </summary>
    bool isUnresolved;

    /// <param name="samples">Samples per pixel. More than 1 smooths the edges, but costs GPU time.</param>
    public RenderTexture(int width, int height, bool depth = true, int samples = 1) : base(width, height)
    {
        hasDepth = depth;
        Samples = samples;
    }

    /// <summary>
    /// The number asked for, not the one in use: Create lowers that to what the card can do. Fit
    /// compares this one, so a request for 8 on a card with 4 doesn't replace the texture at every
    /// call.
    /// </summary>
    public int Samples { get; }

    /// <summary>Stores values above 1 (16-bit float). Multisampled textures don't support it.</summary>
    public bool IsHalfFloat { get; init; }

    /// <summary>Copies the pixels to a texture in memory. Without a window they are transparent.</summary>
    public unsafe Texture2D Read()
    {
        var copy = new Texture2D(Width, Height) { Name = Name };
        if (!Gpu.IsReady) return copy;
        var gl = Gpu.GL;
        // Creates the framebuffer if need be and resolves the samples, since ReadPixels below
        // reads from the single-sample one.
        Upload(gl);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        fixed (Color32* pixels = copy.Pixels)
            gl.ReadPixels(0, 0, (uint)Width, (uint)Height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);

        // Leaves the window bound, not the earlier target, so a caller in the middle of drawing to
        // a texture has to bind it again.
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        return copy;
    }

    /// <summary>Replaces the texture unless it has the wanted size.</summary>
    public static void Fit([NotNull] ref RenderTexture? texture, Vector2 size, bool depth = false, int samples = 1, bool halfFloat = false)
    {
        // Fractions are cut off before the comparison, so 640.2 and 640.9 both keep a texture 640
        // wide.
        var (width, height) = ((int)size.X, (int)size.Y);
        if (texture.Exists() && texture.Width == width && texture.Height == height && texture.Samples == samples && texture.IsHalfFloat == halfFloat) return;
        Engine.DestroyNow(texture);
        texture = new RenderTexture(width, height, depth, samples) { IsHalfFloat = halfFloat };
    }

    /// <summary>Takes over some pixels of another target, or of the window.</summary>
    internal void CopyFrom(GL gl, RenderTexture? other, Rect area)
    {
        if (frame == 0) Create(gl);
        // Must come before the two bindings below, because resolving the other target changes
        // both.
        other.OrNull()?.Upload(gl);
        // Framebuffer 0 is the window, which serves when there is no other target or it has been
        // destroyed.
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, other.OrNull()?.frame ?? 0);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, frame);
        // A scissor rectangle left over from drawing would cut the copy.
        gl.Disable(EnableCap.ScissorTest);
        var (x, y) = ((int)area.Min.X, (int)area.Min.Y);
        // Only the area's lower corner counts; the size is this texture's own, so pixels are
        // copied one to one. A 64 × 32 texture and a corner at (100, 50) take x from 100 to 164
        // and y from 50 to 82. This texture stays bound for drawing afterwards.
        gl.BlitFramebuffer(x, y, x + Width, y + Height, 0, 0, Width, Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    /// <summary>Makes it the framebuffer that is drawn into.</summary>
    internal void BindAsTarget(GL gl)
    {
        if (frame == 0) Create(gl);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, sampledFrame != 0 ? sampledFrame : frame);
        isUnresolved = sampledFrame != 0;
    }

    /// <summary>
    /// Brings the texture up to date before it is read. The resolve runs once after each binding as
    /// a target, and further calls return early until the next one.
    /// </summary>
    private protected override void Upload(GL gl)
    {
        if (frame == 0) Create(gl);
        if (!isUnresolved) return;
        isUnresolved = false;
        var target = (uint)gl.GetInteger(GetPName.DrawFramebufferBinding);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, sampledFrame);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, frame);
        gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        // Binds the earlier drawing target for reading too, so a separate read binding doesn't
        // survive this call.
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, target);
    }

    protected override void OnGone()
    {
        base.OnGone();
        // The callback gets copies of the names, so it doesn't depend on fields that change here.
        // Names that are still 0 do no harm, as OpenGL ignores them when deleting.
        var (frames, buffers) = (new[] { frame, sampledFrame }, new[] { depth, sampledColor, sampledDepth });
        if (frame == 0) return;
        frame = 0;
        Gpu.Release(gl =>
        {
            gl.DeleteFramebuffers(frames);
            gl.DeleteRenderbuffers(buffers);
        });
    }

    /// <summary>
    /// Makes the texture and its framebuffers at their final size, and puts the caller's drawing
    /// target back at the end. Callers check that frame is 0 first; a second call would lose the
    /// names of the first objects.
    /// </summary>
    unsafe void Create(GL gl)
    {
        Handle = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, Handle);
        gl.TexImage2D(TextureTarget.Texture2D, 0, IsHalfFloat ? InternalFormat.Rgba16f : InternalFormat.Rgba8, (uint)Width, (uint)Height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        // There is only level 0. Without this limit, a filter that uses mipmaps would find the
        // texture incomplete.
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, 0);
        MarkSamplingStale();

        var target = (uint)gl.GetInteger(GetPName.DrawFramebufferBinding); // it may first be needed in the middle of a picture
        frame = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Handle, 0);
        // New texture memory has undefined content, so this makes it transparent in case it is
        // shown before anything is drawn.
        gl.ClearBuffer(BufferKind.Color, 0, [0f, 0, 0, 0]);
        var count = (uint)Math.Min(Samples, Gpu.MaxSamples);
        if (count <= 1)
        {
            // A count of 0 asks for ordinary storage without multisampling, to match the texture
            // in the same framebuffer.
            if (hasDepth) depth = AddBuffer(gl, InternalFormat.Depth24Stencil8, FramebufferAttachment.DepthStencilAttachment, 0);
        }
        else
        {
            sampledFrame = gl.GenFramebuffer();
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, sampledFrame);
            sampledColor = AddBuffer(gl, InternalFormat.Rgba8, FramebufferAttachment.ColorAttachment0, count);
            // The texture's own framebuffer gets no depth in this case, because drawing happens
            // here and only colour is resolved.
            if (hasDepth) sampledDepth = AddBuffer(gl, InternalFormat.Depth24Stencil8, FramebufferAttachment.DepthStencilAttachment, count);
        }

        // Checks the framebuffer bound last, which is the one that will be drawn into. A failure
        // is only logged, and the objects stay.
        var status = gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer);
        if (status != GLEnum.FramebufferComplete) Log.Error($"The graphics card refuses a {Width} × {Height} target: {status}.", this);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, target);
    }

    /// <summary>
    /// Attaches the new buffer to whichever framebuffer is bound, so the right one must be bound
    /// before the call.
    /// </summary>
    uint AddBuffer(GL gl, InternalFormat format, FramebufferAttachment place, uint count)
    {
        var buffer = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, count, format, (uint)Width, (uint)Height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, place, RenderbufferTarget.Renderbuffer, buffer);
        return buffer;
    }
}
