using Silk.NET.OpenGL;

namespace OrrinEngine;

/// <summary>An image for shaders. (0, 0) is its lower left corner.</summary>
public abstract class Texture : EngineObject
{
    TextureFilter filter = TextureFilter.Linear;
    TextureWrap wrap = TextureWrap.Clamp;
    int samplingLevel = -1; // the quality level that the card's settings were made for

    protected Texture(int width, int height)
    {
        if (width <= 0 || height <= 0) throw new ArgumentException($"A texture can't be {width} × {height} pixels.");
        (Width, Height) = (width, height);
    }

    public int Width { get; protected set; }

    public int Height { get; protected set; }

    public Vector2 Size => new(Width, Height);

    public TextureFilter Filter
    {
        get => filter;
        set => (filter, samplingLevel) = (value, -1);
    }

    public TextureWrap Wrap
    {
        get => wrap;
        set => (wrap, samplingLevel) = (value, -1);
    }

    /// <summary>Fills a render target with this texture (a blit). An optional material reads it as "_MainTex".</summary>
    public void DrawTo(RenderTexture target, Material? material = null)
    {
        if (Gpu.IsReady) FrameDrawing.Copy(Gpu.GL, this, target, material);
    }

    /// <summary>The texture's OpenGL name; 0 until its first use.</summary>
    internal uint Handle { get; private protected set; }

    /// <summary>Uploads changes and binds the texture to the active unit.</summary>
    internal void Bind(GL gl)
    {
        Upload(gl);
        gl.BindTexture(TextureTarget.Texture2D, Handle);
        if (samplingLevel != Quality.Level) ApplySampling(gl);
    }

    /// <summary>Sends changes to the GPU.</summary>
    private protected abstract void Upload(GL gl);

    private protected void MarkSamplingStale() => samplingLevel = -1;

    protected override void OnGone()
    {
        var handle = Handle;
        Handle = 0;
        if (handle != 0) Gpu.Release(gl => gl.DeleteTexture(handle));
    }

    ~Texture() => OnGone();

    private protected void ApplySampling(GL gl)
    {
        samplingLevel = Quality.Level;
        var far = filter switch
        {
            TextureFilter.Nearest => GLEnum.Nearest,
            TextureFilter.Linear => GLEnum.Linear,
            _ => Quality.Current.BlendsMipmaps ? GLEnum.LinearMipmapLinear : GLEnum.LinearMipmapNearest,
        };
        var edge = wrap switch
        {
            TextureWrap.Clamp => GLEnum.ClampToEdge,
            TextureWrap.Repeat => GLEnum.Repeat,
            _ => GLEnum.MirroredRepeat,
        };
        Set(TextureParameterName.TextureMinFilter, far);
        Set(TextureParameterName.TextureMagFilter, filter == TextureFilter.Nearest ? GLEnum.Nearest : GLEnum.Linear);
        Set(TextureParameterName.TextureWrapS, edge);
        Set(TextureParameterName.TextureWrapT, edge);
        if (filter == TextureFilter.Mipmaps && !Gpu.IsSoftware) // there a frame would take seconds
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxAnisotropy, Quality.Current.Anisotropy);

        void Set(TextureParameterName name, GLEnum value) => gl.TexParameter(TextureTarget.Texture2D, name, (int)value);
    }
}
