namespace Zarn;

/// <summary>A rectangle on the screen between four marks, for taps that only count there.</summary>
public class FingerRect : MonoSingleton<FingerRect>
{
    [Stored] public WorldObject? Top;
    [Stored] public WorldObject? Bottom;
    [Stored] public WorldObject? Left;
    [Stored] public WorldObject? Right;
    [Stored] public Camera? UICamera;

    // Where they were on the screen at the last update.
    public Vector3 TopPosition;
    public Vector3 BottomPosition;
    public Vector3 LeftPosition;
    public Vector3 RightPosition;

    bool HasMarks => Top.Exists() && Bottom.Exists() && Left.Exists() && Right.Exists();

    public void UpdateScreenPoint()
    {
        if (!HasMarks || !UICamera.Exists()) return;
        TopPosition = UICamera.WorldToScreenPoint(Top!.Transform.Position);
        BottomPosition = UICamera.WorldToScreenPoint(Bottom!.Transform.Position);
        LeftPosition = UICamera.WorldToScreenPoint(Left!.Transform.Position);
        RightPosition = UICamera.WorldToScreenPoint(Right!.Transform.Position);
    }

    /// <param name="point">In pixels.</param>
    public bool Contain(Vector2 point) =>
        HasMarks && point.X > LeftPosition.X && point.X < RightPosition.X && point.Y > BottomPosition.Y && point.Y < TopPosition.Y;

    protected override void Construct() => UpdateScreenPoint();

    protected override void Release() { }
}
