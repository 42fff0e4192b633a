namespace OrrinEngine;

/// <summary>
/// The card compiles a shader and takes a texture when they are first drawn, which makes that frame late. A loading page can hide this for
/// all that is there but not yet seen, such as effects that wait in pools.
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
