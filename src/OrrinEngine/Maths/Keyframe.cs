namespace OrrinEngine;

/// <summary>A point of a curve. Tangents are slopes; an infinite one makes the curve a step.</summary>
public record struct Keyframe(float Time, float Value, float InTangent = 0, float OutTangent = 0);
