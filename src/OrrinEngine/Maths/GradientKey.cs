/*
 * Pairs a colour with the time at which Gradient reaches it.
 */
namespace OrrinEngine;

public record struct GradientKey(float Time, Color Color);
