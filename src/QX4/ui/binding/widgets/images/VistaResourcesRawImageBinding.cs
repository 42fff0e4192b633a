namespace UIBinding;

/// <summary>Takes its textures from those built into the program.</summary>
public class VistaResourcesRawImageBinding : VistaRawImageBinding
{
    protected override void ApplyNewValue(string? nv)
    {
        if (!string.IsNullOrEmpty(nv)) Show(Assets.BuiltIn<Texture>(nv));
    }
}
