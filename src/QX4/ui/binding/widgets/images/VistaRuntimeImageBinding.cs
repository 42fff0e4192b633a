/*
 * Turns the bound name into a sprite through the static RuntimeSpriteLoader and hands it to the
 * inherited Show.
 */
namespace UIBinding;

/// <summary>Shows sprites that are created at run time.</summary>
public class VistaRuntimeImageBinding : VistaImageBinding
{
    public static Func<string, Sprite?>? RuntimeSpriteLoader;

    private protected override bool KeepsProportions => false;

    protected override void ApplyNewValue(string? nv)
    {
        // An empty name leaves the image untouched; without a loader, Show gets null.
        if (!string.IsNullOrEmpty(nv)) Show(RuntimeSpriteLoader?.Invoke(nv));
    }

    [ResetState]
    static void Reset() => RuntimeSpriteLoader = null;
}
