namespace OrrinEngine;

/// <summary>Marks pixels with a number, or draws only where they bear one: for masks.</summary>
/// <param name="Use">None leaves the marks alone.</param>
public readonly record struct StencilMode(StencilUse Use, byte Mark);
