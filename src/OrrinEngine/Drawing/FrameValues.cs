using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace OrrinEngine;

/// <summary>The block "Frame" that all shaders share, laid out as <see cref="ShaderSources.Common"/> declares it.</summary>
[StructLayout(LayoutKind.Sequential)]
struct FrameValues
{
    public const uint Binding = 0;

    static uint buffer;

    public Matrix4x4 ViewProjection;
    public Matrix4x4 View;
    public Vector3 Eye;
    public float Time;
    public Vector3 Sun;
    public float Pixel;
    public Vector4 SunColor;
    public Vector4 SkyLight;
    public Vector4 GroundLight;
    public Vector4 Haze;
    public Vector4 Screen;

    public FrameValues(in DrawContext context, in Matrix4x4 worldToCamera)
    {
        ViewProjection = context.ViewProjection;
        View = worldToCamera;
        Eye = context.Eye;
        Time = OrrinEngine.Time.Now;
        Sun = Lighting.SunDirection;
        Pixel = context.Pixel;
        SunColor = Lighting.SunColor;
        SkyLight = Lighting.SkyLight;
        GroundLight = Lighting.GroundLight;
        Haze = Lighting.HazeColor with { A = Lighting.HazeDistance > 0 ? 1 / Lighting.HazeDistance : 0 };
        Screen = new Vector4(context.Size, 1 / context.Size.X, 1 / context.Size.Y);
    }

    public readonly unsafe void Send(GL gl)
    {
        if (buffer == 0) buffer = gl.GenBuffer();
        gl.BindBufferBase(BufferTargetARB.UniformBuffer, Binding, buffer);
        fixed (FrameValues* self = &this)
            gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)sizeof(FrameValues), self, BufferUsageARB.StreamDraw);
    }
}
