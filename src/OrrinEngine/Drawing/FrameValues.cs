/*
 * Gathers the values that hold for a whole view, from the draw context and Lighting, and uploads
 * them as one uniform block. The constructor only fills the struct; shaders see it after Send,
 * which overwrites the one shared buffer, so the view sent last applies to the draws that follow.
 * Field order and sizes are the memory layout: change them only together with the shader's block.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace OrrinEngine;

/// <summary>The block "Frame" that all shaders share, laid out as <see cref="ShaderSources.Common"/> declares it.</summary>
[StructLayout(LayoutKind.Sequential)]
[KeptState("It belongs to the window and its OpenGL context.")]
struct FrameValues
{
    public const uint Binding = 0;

    static uint buffer;

    public Matrix4x4 ViewProjection;
    public Matrix4x4 View;
    /// <summary>
    /// Each Vector3 is followed by a float that fills its 16-byte slot, as the block's vectors
    /// start at multiples of 16.
    /// </summary>
    public Vector3 Eye;
    public float Time;
    public Vector3 Sun;
    public float Pixel;
    public Vector4 SunColor;
    public Vector4 SkyLight;
    public Vector4 GroundLight;
    public Vector4 Zenith;
    public Vector4 MiddleSky;
    public Vector4 HorizonAway;
    public Vector4 HorizonBelow;
    public Vector4 Glow;
    public Vector4 Air;
    public Vector4 Screen;
    public HazeLook Haze;

    public FrameValues(in DrawContext context, in Matrix4x4 worldToCamera)
    {
        ViewProjection = context.ViewProjection;
        View = worldToCamera;
        Eye = context.Eye;
        Time = OrrinEngine.Time.Now - Lighting.MotionStart;
        Sun = Lighting.SunDirection;
        Pixel = context.Pixel;
        var colors = Lighting.Colors;
        SunColor = new Vector4(colors.Sun, 1);
        SkyLight = Lighting.SkyLight;
        GroundLight = Lighting.GroundLight;
        Zenith = new Vector4(colors.Zenith, 1);
        MiddleSky = new Vector4(colors.Middle, 1);
        HorizonAway = new Vector4(colors.HorizonAwayFromSun, 1);
        HorizonBelow = new Vector4(colors.HorizonBelowSun, 1);
        Glow = new Vector4(colors.Glow, 1);
        // 1 at height 0 and below, falling to about 0.37 at AirHeight.
        var thickness = MathF.Exp(-MathF.Max(context.Eye.Y, 0) / SkyShader.AirHeight);
        // A haze distance of 200 gives 0.005; 0 or less gives 0, which also avoids the division.
        Air = new Vector4(Lighting.HazeDistance > 0 ? 1 / Lighting.HazeDistance : 0, thickness, 0.84f * Lighting.Exposure, 0);
        Screen = new Vector4(context.Size, 1 / context.Size.X, 1 / context.Size.Y);
        Haze = Lighting.Haze;
    }

    public readonly unsafe void Send(GL gl)
    {
        if (buffer == 0) buffer = gl.GenBuffer();
        // This also binds the buffer to the general target, which BufferData below writes to.
        gl.BindBufferBase(BufferTargetARB.UniformBuffer, Binding, buffer);
        fixed (FrameValues* self = &this)
            gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)sizeof(FrameValues), self, BufferUsageARB.StreamDraw);
    }
}
