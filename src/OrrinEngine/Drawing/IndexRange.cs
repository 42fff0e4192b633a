namespace OrrinEngine;

/// <summary>Some of a geometry's indices.</summary>
/// <param name="FirstVertex">The vertex that index 0 stands for.</param>
readonly record struct IndexRange(int First, int Count, int FirstVertex);
