namespace UIBinding;

/// <summary>Shows one of the program's built-in sprites by name.</summary>
public class VistaResourcesImageBinding : VistaImageBinding
{
    private protected override bool KeepsProportions => false;

    protected override void ApplyNewValue(string? nv)
    {
        if (!string.IsNullOrEmpty(nv)) Show(Assets.BuiltIn<Sprite>(nv));
    }
}
