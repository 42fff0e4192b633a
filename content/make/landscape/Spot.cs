namespace LandscapeMaker;

/// <summary>What is known of a spot before anything grows there.</summary>
/// <param name="Slope">Metres up for each metre forward.</param>
/// <param name="Openness">Above 1 on crests, below 1 in hollows.</param>
/// <param name="Region">Chance that changes over a kilometre, about -0.5 to 0.5.</param>
/// <param name="Patch">The same over a hundred metres.</param>
/// <param name="Grain">The same over twenty metres.</param>
readonly record struct Spot(float X, float Z, float Height, float Slope, float Openness, float Region, float Patch, float Grain);
