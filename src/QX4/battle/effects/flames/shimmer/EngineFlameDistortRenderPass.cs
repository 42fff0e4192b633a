/*
 * Finds the hot-air bodies near the camera, draws them into a mask and covers the picture with a
 * distorted copy of itself. UpdateSettings must come before Execute, which starts with
 * FindVisible. The bodies found pass to DrawMask through allRds and visibleCount, because the
 * callback receives only the context.
 */
namespace Zarn;

/// <summary>Draws nearby hot air into a mask, and then redraws the picture with a material that distorts it there.</summary>
[NotForScripts]
public class EngineFlameDistortRenderPass
{
    public const int MaxRdsCount = 10;

    static readonly PropertyId timeFactorPID = "_DistortTimeFactor";
    static readonly PropertyId strengthPID = "_DistortStrength";
    static readonly PropertyId distortMaskPID = "_FlameMaskTex";

    readonly Material chromakeyMat;
    readonly Material distortMat;
    readonly MeshRenderer[] allRds = new MeshRenderer[MaxRdsCount];
    /// <summary>
    /// Kept as a field so that Execute doesn't allocate a new delegate for each draw.
    /// </summary>
    readonly DrawPass drawMask;
    int visibleCount; // the first entries of allRds
    float farClipDistance;
    float timeFactor;
    float strength;

    public EngineFlameDistortRenderPass(Material chromakeyMat, Material distortMat)
    {
        this.chromakeyMat = chromakeyMat;
        this.distortMat = distortMat;
        drawMask = DrawMask;
    }

    public void UpdateSettings(float farClipDistance, float timeFactor, float strength)
    {
        this.farClipDistance = farClipDistance;
        this.timeFactor = timeFactor;
        this.strength = strength;
    }

    /// <summary>The bodies that are visible and closer than the far clip distance. Valid until the next call.</summary>
    public ReadOnlySpan<MeshRenderer> FindVisible(in Frustum frustum, Transform eye)
    {
        var count = AppearanceControl.GetChromakeyRenderers(allRds);
        visibleCount = 0;
        for (var i = 0; i < count; i++)
        {
            var box = allRds[i].Bounds;
            // Depth of the box's nearest point along the view direction. A centre 12 metres ahead
            // with a half extent of 3 gives 9, which passes a limit of 10.
            var nearestAhead = Vector3.Dot(box.Center - eye.Position, eye.Forward) - Vector3.Dot(box.Size / 2, Vector3.Abs(eye.Forward));
            // Compacts the array in place. The write index never exceeds the read index, so no
            // unread entry is overwritten.
            if (nearestAhead <= farClipDistance && frustum.MaySee(box)) allRds[visibleCount++] = allRds[i];
        }

        return allRds.AsSpan(0, visibleCount);
    }

    public void Execute(in DrawContext context, Transform eye, RenderTexture mask)
    {
        if (FindVisible(context.Frustum, eye).IsEmpty) return;
        context.DrawInto(mask, drawMask);
        distortMat.SetFloat(timeFactorPID, timeFactor);
        distortMat.SetFloat(strengthPID, strength);
        distortMat.SetTexture(distortMaskPID, mask);
        // Grab supplies the picture as the material's input while Cover draws over it.
        context.Cover(context.Grab(), distortMat);
    }

    void DrawMask(in DrawContext context)
    {
        foreach (var body in allRds.AsSpan(0, visibleCount))
            if (body.Mesh.Exists())
                context.Draw(body.Mesh, chromakeyMat, body.Transform.LocalToWorld);
    }
}
