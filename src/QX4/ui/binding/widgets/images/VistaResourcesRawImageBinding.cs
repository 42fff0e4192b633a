namespace UIBinding;

/// <summary>Shows one of the program's built-in textures by name.</summary>
public class VistaResourcesRawImageBinding : VistaRawImageBinding
{
    protected override void ApplyNewValue(string? nv)
    {
        if (!string.IsNullOrEmpty(nv)) Show(Assets.BuiltIn<Texture>(nv));
    }
}
