namespace ModelMaker.Paint;

/// <summary>A lamp, or a piece of an opening through which daylight falls.</summary>
/// <param name="Light">What arrives a metre ahead of it.</param>
/// <param name="Focus">1 shines like a flat pane; more makes a beam.</param>
/// <param name="Size">In metres; a larger one burns no spot on what is near.</param>
public readonly record struct Lamp(Vector3 Position, Vector3 Direction, Vector3 Light, float Focus = 1, float Size = 1);
