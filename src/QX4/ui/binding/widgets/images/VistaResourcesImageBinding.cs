namespace UIBinding;

/// <summary>Takes its sprites from those built into the program.</summary>
public class VistaResourcesImageBinding : VistaImageBinding
{
    private protected override bool KeepsProportions => false;

    protected override void ApplyNewValue(string? nv)
    {
        if (!string.IsNullOrEmpty(nv)) Show(Assets.BuiltIn<Sprite>(nv));
    }
}
