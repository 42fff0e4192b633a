/// <summary>Shows what <see cref="UISpriteAnimationMgr"/> renders for its page.</summary>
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

    /// <summary>Without a texture it draws nothing, where a raw image would draw a white box.</summary>
    protected override void BuildMesh(MeshBuilder mesh)
    {
        if (Texture.Exists()) base.BuildMesh(mesh);
    }
}
