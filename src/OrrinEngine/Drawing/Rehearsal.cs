namespace OrrinEngine;

/// <summary>
/// The driver compiles a shader and uploads a texture when they are first drawn, which stalls that frame. A rehearsal behind a loading page
/// does this for everything that is loaded but not drawn yet, such as pooled effects.
/// </summary>
public static class Rehearsal
{
    /// <summary>A pose that leaves nothing to see of a mesh.</summary>
    internal static readonly Matrix4x4 Nothing = Matrix4x4.CreateScale(0);

    internal static bool IsAskedFor { get; private set; }

    /// <summary>The next picture of the world goes through every renderer, also those that are switched off, and the interface makes what is faded out.</summary>
    public static void AskFor()
    {
        IsAskedFor = Gpu.IsReady;
        InterfaceAtlas.Reserve();
    }

    internal static void Run(in DrawContext context)
    {
        if (!IsAskedFor) return;
        IsAskedFor = false;
        foreach (var renderer in WorldObject.FindComponents<Renderer>(includeInactive: true))
            for (var part = 0; part < Math.Min(renderer.PartCount, renderer.SharedMaterials.Count); part++)
                if (renderer.SharedMaterials[part].OrNull() is { } material)
                    renderer.Rehearse(context with { Material = material }, part);
    }

    [ResetState]
    static void Reset() => IsAskedFor = false;
}
