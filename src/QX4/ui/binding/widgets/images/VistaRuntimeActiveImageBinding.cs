namespace UIBinding;

/// <summary>Switches between two sprites that are created at run time.</summary>
public class VistaRuntimeActiveImageBinding : VistaActiveImageBinding
{
    protected override void ApplyNewValue(bool newValue)
    {
        var path = newValue ? ActivePath : DeactivePath;
        if (!Image.Exists() || path == "") return;
        var sprite = VistaRuntimeImageBinding.RuntimeSpriteLoader?.Invoke(path);
        if (sprite.Exists()) Show(Image, sprite, MakePixelPerfect, ActiveScale);
    }
}
