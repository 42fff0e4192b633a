/// <summary>Lets an image's texture run sideways.</summary>
public class ImageScrollEffect : SceneBehaviour
{
    const string SpeedName = "_ScrollSpeedX";

    [Stored] public Image? img;

    /// <summary>Pixels of the texture a second.</summary>
    [Stored] public float PixelSpeed = 20;

    Material? _material;

    protected override void OnValidate()
    {
        if (!img.Exists()) img = GetComponent<Image>();
    }

    protected override void OnCreated()
    {
        var shader = Shader.Find("UI/ImageScroll");
        if (!shader.Exists() || !img.Exists()) return;
        img.Material = _material = new Material(shader);
    }

    protected override void OnEnabled()
    {
        if (_material.Exists() && _material.Has(SpeedName) && img.Exists() && img.OverrideSprite.OrNull() is { } sprite)
            _material.SetFloat(SpeedName, PixelSpeed / sprite.Size.X);
    }
}
