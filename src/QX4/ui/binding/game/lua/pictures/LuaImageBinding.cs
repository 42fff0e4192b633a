namespace UIBinding;

/// <summary>Declares a <see cref="VistaImageBinding"/>.</summary>
public class LuaImageBinding : LuaBindingBase
{
    [Stored] public Image? Image;
    [Stored] public string AssetBundleName = "";
    [Stored] public bool MakePixelPerfect = true;
    [Stored] public bool UseCustomSize;
    [Stored] public Vector2 CustomSize = new(100, 100);
    [Stored] public bool UseFixedProportion;
    [Stored] public Vector2 FixedSize = new(100, 100);
    [Stored] public Vector2 Scale = Vector2.One;

    protected override Type TwinType => typeof(VistaImageBinding);

    /// <summary>Sets the size. With <see cref="UseFixedProportion"/> the picture gets the width <see cref="FixedSize"/> and keeps its aspect ratio.</summary>
    protected override void Configure(SceneBehaviour twin)
    {
        if (UseFixedProportion && twin is VistaImageBinding image)
        {
            image.MakePixelPerfect = false;
            image.UseCustomSize = true;
            image.FixedLength = true;
            image.CustomSize = FixedSize;
        }
    }
}
