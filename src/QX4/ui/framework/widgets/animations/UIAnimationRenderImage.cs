/// <summary>Shows the animation that <see cref="UISpriteAnimationMgr"/> renders for its page.</summary>
public class UIAnimationRenderImage : RawImage
{
    [Stored] public string PageName = "";

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (UISpriteAnimationMgr.Exist) UISpriteAnimationMgr.Inst.SetRawImage(PageName, this);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (UISpriteAnimationMgr.Exist) UISpriteAnimationMgr.Inst.UnsetRawImage(this);
    }

    /// <summary>Builds the mesh. Without a texture nothing is drawn, where a <see cref="RawImage"/> would draw a white rectangle.</summary>
    protected override void BuildMesh(MeshBuilder mesh)
    {
        if (Texture.Exists()) base.BuildMesh(mesh);
    }
}
