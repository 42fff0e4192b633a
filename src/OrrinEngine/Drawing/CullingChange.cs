namespace OrrinEngine;

/// <summary>A change of one sphere in a <see cref="CullingGroup"/>. Band 0 ends at the group's first distance.</summary>
public readonly record struct CullingChange(int Index, int PreviousBand, int Band, bool WasVisible, bool IsVisible);
