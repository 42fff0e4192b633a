namespace Zarn;

/// <summary>Fades the battle's picture to black and back.</summary>
public partial class FadeControl : MonoSingletonAC<FadeControl>
{
    [Stored] public Image? MaskImage;

    public void SetToBlack()
    {
        if (!MaskImage.Exists()) return;
        MaskImage.Enabled = true;
        MaskImage.Color = MaskImage.Color with { A = 1 };
    }

    protected override void Construct() { }

    protected override void Release() { }
}
