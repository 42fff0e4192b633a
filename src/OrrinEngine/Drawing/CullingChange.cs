namespace OrrinEngine;

/// <summary>What changed about a sphere of a <see cref="CullingGroup"/>. Band 0 ends at the first of its distances.</summary>
public readonly record struct CullingChange(int Index, int PreviousBand, int Band, bool WasVisible, bool IsVisible);
