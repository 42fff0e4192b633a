using System.Globalization;

/// <summary>A range of angles between 0 and 360 degrees, both ends included. It can't cross 0.</summary>
public class AngleThreshold
{
    public AngleThreshold(float angle1, float angle2)
    {
        (angle1, angle2) = (Mathx.Repeat(angle1, 360), Mathx.Repeat(angle2, 360));
        (Angle1, Angle2) = (MathF.Min(angle1, angle2), MathF.Max(angle1, angle2));
    }

    public float Angle1 { get; }

    public float Angle2 { get; }

    public static implicit operator AngleThreshold(Vector2 angles) => new(angles.X, angles.Y);

    public bool InRange(float angle) => Mathx.Repeat(angle, 360) is var turned && turned >= Angle1 && turned <= Angle2;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Angle1}-{Angle2}");
}
