namespace Zarn;

/// <summary>Draws nearby hot air into a mask, and then redraws the picture with a material that distorts it there.</summary>
[NotForScripts]
public class EngineFlameDistortRenderPass
{
    public const int MaxRdsCount = 10;

    static readonly PropertyId TimeFactorPID = "_DistortTimeFactor";
    static readonly PropertyId StrengthPID = "_DistortStrength";
    static readonly PropertyId DistortMaskPID = "_FlameMaskTex";

    readonly Material ChromakeyMat;
    readonly Material DistortMat;
    readonly MeshRenderer[] allRds = new MeshRenderer[MaxRdsCount];
    readonly DrawPass drawMask;
    int visibleCount; // the first entries of allRds
    float _farClipDistance;
    float _timeFactor;
    float _strength;

    public EngineFlameDistortRenderPass(Material chromakeyMat, Material distortMat) => (ChromakeyMat, DistortMat, drawMask) = (chromakeyMat, distortMat, DrawMask);

    public void UpdateSettings(float farClipDistance, float timeFactor, float strength) => (_farClipDistance, _timeFactor, _strength) = (farClipDistance, timeFactor, strength);

    /// <summary>The bodies that are visible and closer than the far clip distance. Valid until the next call.</summary>
    public ReadOnlySpan<MeshRenderer> FindVisible(in Frustum frustum, Transform eye)
    {
        var count = AppearanceControl.GetChromakeyRenderers(allRds);
        visibleCount = 0;
        for (var i = 0; i < count; i++)
        {
            var box = allRds[i].Bounds;
            var nearestAhead = Vector3.Dot(box.Center - eye.Position, eye.Forward) - Vector3.Dot(box.Size / 2, Vector3.Abs(eye.Forward));
            if (nearestAhead <= _farClipDistance && frustum.MaySee(box)) allRds[visibleCount++] = allRds[i];
        }

        return allRds.AsSpan(0, visibleCount);
    }

    public void Execute(in DrawContext context, Transform eye, RenderTexture mask)
    {
        if (FindVisible(context.Frustum, eye).IsEmpty) return;
        context.DrawInto(mask, drawMask);
        DistortMat.SetFloat(TimeFactorPID, _timeFactor);
        DistortMat.SetFloat(StrengthPID, _strength);
        DistortMat.SetTexture(DistortMaskPID, mask);
        context.Cover(context.Grab(), DistortMat);
    }

    void DrawMask(in DrawContext context)
    {
        foreach (var body in allRds.AsSpan(0, visibleCount))
            if (body.Mesh.Exists())
                context.Draw(body.Mesh, ChromakeyMat, body.Transform.LocalToWorld);
    }
}
