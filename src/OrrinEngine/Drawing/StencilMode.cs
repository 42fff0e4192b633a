namespace OrrinEngine;

/// <summary>Stencil test: marks pixels with a number, or draws only where they have it. Used for masks.</summary>
/// <param name="Use"><see cref="StencilUse.None"/> draws everywhere and changes no marks.</param>
public readonly record struct StencilMode(StencilUse Use, byte Mark);
