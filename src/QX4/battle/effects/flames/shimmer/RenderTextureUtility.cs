namespace Zarn;

/// <summary>
/// Replaces temporary render textures when their size changes. The engine has only one colour and one depth format, so the camera doesn't matter.
/// </summary>
[PublicApi]
public static class RenderTextureUtility
{
    public static void ReleaseRT(RenderTexture? rt) => Engine.DestroyNow(rt);

    [PublicApi]
    public static RenderTexture GetRT_Color(RenderTexture? rt, int width, int height, Camera cam) => Replace(rt, width, height, depth: false);

    [PublicApi]
    public static RenderTexture GetRT_Depth(RenderTexture? rt, int width, int height, Camera cam) => Replace(rt, width, height, depth: true);

    [PublicApi]
    public static RenderTexture GetRT_ColorDepth(RenderTexture? rt, int width, int height, Camera cam) => Replace(rt, width, height, depth: true);

    static RenderTexture Replace(RenderTexture? old, int width, int height, bool depth)
    {
        ReleaseRT(old);
        return new RenderTexture(width, height, depth) { Wrap = TextureWrap.Clamp };
    }
}
