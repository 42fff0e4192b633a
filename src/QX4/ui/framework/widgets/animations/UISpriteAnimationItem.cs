/// <summary>The root of an animation that <see cref="UISpriteAnimationMgr"/> shows.</summary>
public class UISpriteAnimationItem : SceneBehaviour
{
    [Stored] public Renderer[] shadowSprites = [];
    [Stored] public bool shadowVisible;

    public void ShowShadow(bool show)
    {
        shadowVisible = show;
        foreach (var shadow in shadowSprites) shadow.Enabled = show;
    }
}
