/*
 * Draws aiming aids over the flight view. OnStart makes two images and a line of text, and
 * OnLateUpdate moves and fills them from Fly, which must be set before the first update. Fly's
 * input system has to be the desktop one, or the cast fails.
 */
using Gallery.Interface;
using Zarn;

namespace Gallery.Battle;

/// <summary>Shows where the nose points, with its dead zone, where the mouse wants it, and how the plane flies.</summary>
public sealed class AimMarks : SceneBehaviour
{
    /// <summary>
    /// Directions are turned into points this far from the plane before they are projected.
    /// </summary>
    const float Far = 5000;

    Image deadZone = null!;
    Image mark = null!;
    Text figures = null!;

    public FlyController Fly { get; set; } = null!;

    protected override void OnStart()
    {
        deadZone = Transform.Image("RingSmall", Look.Hud, Look.Middle, 0, 0, 1, 1);
        mark = Transform.Image("Diamond", Look.Warning, Look.Middle, 0, 0, 34, 34);
        figures = Transform.Label("", 26, Look.Hud, Look.Bottom, 0, 40, title: true).Outlined();
    }

    protected override void OnLateUpdate()
    {
        var aim = ((DesktopInputSystem)Fly.inputSystem).Aim;
        Place(deadZone, Fly.planeTrans.Forward);
        Place(mark, aim.Direction);
        mark.Enabled = aim.IsActive;
        var canvas = ((RectTransform)Transform).Rect.Size.Y;
        // Degrees become canvas units by their share of the field of view: 2 of 60 degrees on a
        // height of 1080 give 36, so a ring 72 wide.
        var pixels = canvas * AimMark.DeadZoneDegrees / Camera.Main!.FieldOfView;
        deadZone.RectTransform.SizeDelta = new Vector2(MathF.Max(2 * pixels, 16));
        // A summed speed of 50 is shown as 360 km/h.
        var speed = (Fly.powerSystem.currentSpeed + Fly.powerSystem.currentGravitySpeed) * 7.2f;
        figures.text = $"{speed:0} km/h   {Fly.planeTrans.Position.Y:0} m   stick {Fly.currentAcceleration.X:0.00} {Fly.currentAcceleration.Y:0.00}   {Fly.powerState}   {(Fly.isAerobatic ? Fly.aerobaticType : "")}";
    }

    void Place(Image image, Vector3 direction)
    {
        var point = Camera.Main!.WorldToViewportPoint(Fly.planeTrans.Position + direction * Far);
        var size = ((RectTransform)Transform).Rect.Size;
        // Viewport points run from 0 to 1, while the image is anchored in the middle: (0.75, 0.5)
        // on 1920 by 1080 becomes (480, 0).
        image.RectTransform.AnchoredPosition = (new Vector2(point.X, point.Y) - new Vector2(0.5f)) * size;
    }
}
