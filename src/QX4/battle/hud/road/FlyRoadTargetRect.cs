/*
 * Keeps a marker over a waypoint of the route as the camera moves. InitTarget stores the
 * waypoint's transforms and chooses which elements show, by game mode and by whether it is the end
 * point. OnLateUpdate then projects the waypoint's centre and top to the screen, places the marker
 * at the centre and shifts its upper part by the difference. The visible elements are bound
 * properties, some of whose setters change others, so the order of assignments matters.
 */
using UIBinding;
using Zarn.QX4;

namespace Zarn;

/// <summary>The marker of a waypoint. Its upper part is at the top of the waypoint.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class FlyRoadTargetRect : VistaMonoContext
{
    [Stored] public Transform topTrans;

    /// <summary>The image with the waypoint's letter.</summary>
    [Stored] public Image _nameImg;

    readonly BoolProperty _privateShowLockProperty = new();
    readonly BoolProperty _privateShowArrowProperty = new();
    readonly BoolProperty _privateShowNameProperty = new();
    readonly BoolProperty _privateShowGroupProperty = new();
    readonly BoolProperty _privateShowIconProperty = new();
    readonly Property<string> _privateNameProperty = new("");
    readonly Property<string> _privateUnlockParticleProperty = new("");

    FlyRoadPoint? targetPoint;
    Transform? targetTop;
    Transform? targetCenter;
    /// <summary>
    /// The marker's height at the start, used as the least offset of the upper part while the lock
    /// shows.
    /// </summary>
    float minY;

    /// <summary>True for a locked waypoint, which has no arrow.</summary>
    public bool ShowLock
    {
        get => _privateShowLockProperty.GetValue();
        set
        {
            // Overwrites ShowArrow, so a caller that wants another arrow state must set it after
            // ShowLock.
            ShowArrow = !value;
            _privateShowLockProperty.SetValue(value);
        }
    }

    public bool ShowArrow { get => _privateShowArrowProperty.GetValue(); set => _privateShowArrowProperty.SetValue(value); }

    public bool ShowName
    {
        get => _privateShowNameProperty.GetValue();
        set
        {
            _privateShowNameProperty.SetValue(value);
            // The group shows while the name or the icon does, so hiding one leaves it on for the
            // other.
            ShowGroup = value || ShowIcon;
        }
    }

    public bool ShowIcon
    {
        get => _privateShowIconProperty.GetValue();
        set
        {
            _privateShowIconProperty.SetValue(value);
            ShowGroup = value || ShowName;
        }
    }

    public bool ShowGroup { get => _privateShowGroupProperty.GetValue(); set => _privateShowGroupProperty.SetValue(value); }

    /// <summary>The waypoint's text, not the name of the scene object.</summary>
    public new string Name { get => _privateNameProperty.GetValue()!; set => _privateNameProperty.SetValue(value); }

    /// <summary>The effect for an unlocked waypoint; empty for none.</summary>
    public string UnlockParticle { get => _privateUnlockParticleProperty.GetValue()!; set => _privateUnlockParticleProperty.SetValue(value); }

    /// <param name="point">The ring to mark. Null hides the marker until the last ring is ahead again.</param>
    public void InitTarget(FlyRoadPoint? point, GameMode mode)
    {
        if (!point.Exists())
        {
            // The stored target is kept, so OnLateUpdate can move the marker back into view in a
            // later step.
            Transform.Position = TargetRect.InvisiblePos;
            return;
        }

        Transform.LocalScale = Vector3.One;
        // These three are set together, which is why OnLateUpdate may use the centre once it has
        // checked the point.
        targetPoint = point;
        targetTop = point.topTrans;
        targetCenter = point.Transform;
        Name = point.GetTipName();
        UnlockParticle = "";
        if (mode == GameMode.CareerR)
        {
            ShowName = true;
            ShowIcon = true;
            ShowLock = false;
            WorldObject.Name = $"CareerR_{point.Index}";
        }
        else
        {
            ShowName = true;
            // An end point gets icon and lock but no arrow; another ring gets the arrow and its
            // name only.
            ShowIcon = ShowLock = point.IsEndPoint;
            if (!point.IsEndPoint) _nameImg.Sprite = Loader.SpriteLoader("Icon_Radar_Flyframe");
            WorldObject.Name = $"CareerN_{(point.IsEndPoint ? "End" : "Next")}_{point.RoadIndex}";
        }
    }

    /// <summary>Shows A, B or C for the first three routes.</summary>
    public void SetName(int roadIdx)
    {
        // Adding 64 to the route gives the letter's character code: 1 becomes 65, which is "A",
        // and 3 becomes "C". Other routes leave the image as it is.
        if (roadIdx is >= 1 and <= 3) _nameImg.Sprite = Loader.SpriteLoader($"Icon_Radar_{(char)(roadIdx + 64)}");
    }

    public void SetLockState(bool locked)
    {
        ShowLock = locked;
        // Unlocking starts the effect, and locking again clears it.
        UnlockParticle = locked ? "" : "Efx_flytarget";
    }

    protected override void OnStart() => minY = Transform.Position.Y;

    protected override void OnLateUpdate()
    {
        var camera = HudPlaces.Camera;
        // A depth of 0 or less means the waypoint is beside or behind the camera, where its
        // projection would put the marker at a misleading place.
        if (!targetPoint.Exists() || !targetTop.Exists() || !camera.Exists()
            || camera.WorldToScreenPoint(targetCenter!.Position) is not { Z: > 0 } center)
        {
            Transform.Position = TargetRect.InvisiblePos;
            return;
        }

        // A ring already passed loses its arrow, and the marker is no longer moved.
        if (targetPoint.AlreadyThrough)
        {
            ShowArrow = false;
            return;
        }

        var top = camera.WorldToScreenPoint(targetTop.Position);
        var place = TargetRectMgr.Inst!.GetLocalPosition(new Vector2(center.X, center.Y));
        // Both points are converted before subtracting, so the offset is in the marker's units: a
        // centre at height 100 and a top at 140 give 40.
        var offset = TargetRectMgr.Inst.GetLocalPosition(new Vector2(top.X, top.Y)) - place;
        // Keeps the upper part from sinking onto the centre when a distant waypoint's top and
        // centre nearly coincide on screen.
        if (ShowLock) offset.Y = MathF.Max(offset.Y, minY);
        Transform.LocalPosition = new Vector3(place, 0);
        topTrans.LocalPosition = new Vector3(offset, 0);
    }
}
