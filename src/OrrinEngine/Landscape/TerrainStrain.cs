namespace OrrinEngine;

/// <summary>Among high mountains there is more detail than a frame can afford; it is given up little by little, so that nobody sees it go.</summary>
sealed class TerrainStrain
{
    float load = 0.9f; // of the last frames; one chunk's change of level is a large step, and answering each would make the land tremble

    /// <summary>Factor that coarsens the terrain's detail; above 1, it may be coarser than the quality level asks for.</summary>
    public float Value { get; private set; } = 1;

    /// <param name="share">The triangles in a frame, divided by the number that a frame can afford.</param>
    public void Step(float share)
    {
        load = float.Lerp(load, share, 0.2f);
        var excess = load - Math.Clamp(load, 0.85f, 1);
        Value = MathF.Max(Value * (1 + Math.Clamp(excess * 0.08f, -0.01f, 0.02f)), 1);
    }
}
