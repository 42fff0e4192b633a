namespace OrrinEngine;

/// <summary>
/// Uploads everything that is loaded but not drawn yet, such as pooled effects, to the GPU behind a loading page, and sets aside memory for the
/// interface. Otherwise shader compilation, texture uploads and allocations stall the frame of their first use.
/// </summary>
public static class Rehearsal
{
    /// <summary>A pose that leaves nothing to see of a mesh.</summary>
    internal static readonly Matrix4x4 Nothing = Matrix4x4.CreateScale(0);

    /// <summary>A single instance, to prepare the shaders that draw several equal meshes at once.</summary>
    [KeptState("Always the same.")]
    internal static Instances<Matrix4x4> OneOfNothing
    {
        get
        {
            if (field.Count == 0) field.Set([Nothing]);
            return field;
        }
    } = new();

    internal static bool IsAskedFor { get; private set; }

    /// <summary>Makes the next frame draw every renderer, disabled ones included, and rebuild interface parts that are faded out.</summary>
    public static void AskFor()
    {
        IsAskedFor = true;
        InterfaceAtlas.Reserve();
    }

    /// <summary>Ends the preparation of the interface. Without a window, that is all.</summary>
    internal static void Finish()
    {
        if (!IsAskedFor) return;
        IsAskedFor = false;
        MeshBuilder.FillStock();
    }

    internal static void Run(in DrawContext context)
    {
        if (!IsAskedFor) return;
        Finish();
        foreach (var renderer in WorldObject.FindComponents<Renderer>(includeInactive: true))
            for (var part = 0; part < Math.Min(renderer.PartCount, renderer.SharedMaterials.Count); part++)
                if (renderer.SharedMaterials[part].OrNull() is { } material)
                    renderer.Rehearse(context with { Material = material }, part);
    }

    [ResetState]
    static void Reset() => IsAskedFor = false;
}
