namespace OrrinEngine;

/// <summary>A cloud that can be flown around and that throws a shadow.</summary>
/// <param name="Size">Half the cloud's width in metres.</param>
/// <param name="Kind">Which of the cloud pictures it shows.</param>
public readonly record struct Cloud(Vector3 Position, float Size, int Kind);
