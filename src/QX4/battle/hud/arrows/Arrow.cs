namespace Zarn;

/// <summary>
/// Base of arrows that point from the centre of the screen to something outside the view. The owner calls <see cref="UpdateArrow"/> every frame.
/// </summary>
public abstract class Arrow : SceneBehaviour
{
    protected static readonly Vector3 invisiblePosition = Radar.invisiblePosition;

    /// <summary>Half the size of the central area in which objects need no arrow, as a share of the picture.</summary>
    public const float ViewPortLimit = 0.45f;

    const float LowestInCockpit = -165; // canvas units from the picture's middle

    const float ShortOfDirection = 10; // degrees that the arrow's turn lacks; its template turns it the rest
    const float LeastRadius = 150; // canvas units
    const float MostRadius = 430;
    const float RadiusStep = 20;
    const float HalfSize = 28;
    const float HalfSizeWithIcon = 46;
    const float LabelMargin = 36; // between an arrow and a unit's brackets
    const float IconDistance = 20; // from the arrow to the middle between it and its icon

    // Of two arrows that are closer than this, only one is shown.
    const float ShownPairDistance = 20;
    const float HiddenPairDistance = 30;
    const float PairFadeSeconds = 0.15f;

    /// <summary>What an arrow must not cover.</summary>
    const HudKind Obstacles = HudKind.Message | HudKind.Panel | HudKind.Sign;

    public const float RadarShowDisatanceSqr = 20000f * 20000; // of missiles

    /// <summary>The visible part, which moves on a circle around the arrow's position.</summary>
    [Stored] public RectTransform ArrowEntity;

    /// <summary>Factor on the circle's radius.</summary>
    [Stored] public float DistanceModule = 1;

    /// <summary>Fades the arrow out where there is no room for it.</summary>
    [Stored] public CanvasGroup? Group;

    /// <summary>A picture that doesn't rotate with the arrow.</summary>
    [Stored] public Transform? Upright;

    protected Vector3 arrowLocalPosition = new(0, -50, 0);
    protected float sqrDistance;
    protected Vector3 relativePoint;
    protected Vector3 targetViewPoint;
    protected Transform? Src;
    protected Transform? Target;

    float scaleModule;
    float startRadius; // as the template has it
    float arrowLocalYVelocity;
    float lastRotateZAngle;
    Vector2 arrowSize;

    public ArrowType ArrowType { get; protected set; }

    /// <summary>True if the player sees the target, as far as <see cref="Locate"/> found last.</summary>
    protected bool IsTargetInView => IsInCameraViewport(relativePoint) && !HudPlaces.IsBehindInstruments(Target!.Position);

    public bool SrcExist => Src.Exists();

    /// <summary>True if the last update placed the arrow.</summary>
    public bool IsSeen { get; protected set; }

    /// <summary>True if the arrow has an icon on its inner side.</summary>
    protected virtual bool HasIcon => true;

    /// <summary>The direction in which the arrow points on the screen.</summary>
    protected Vector2 Direction
    {
        get
        {
            var (sin, cos) = MathF.SinCos((Transform.LocalEuler.Z + ShortOfDirection) * Mathx.DegToRad);
            return new Vector2(-sin, cos);
        }
    }

    /// <summary>True if the player sees a position, which then has a marker and no arrow.</summary>
    public static bool IsInView(Vector3 point) =>
        HudPlaces.Camera.OrNull() is { } camera && IsInCameraViewport(GetRelativePoint(camera.WorldToViewportPoint(point))) && !HudPlaces.IsBehindInstruments(point);

    public static bool InShowDistance(float sqrDistance) => sqrDistance <= RadarShowDisatanceSqr;

    /// <summary>The target's position relative to the centre of the picture. Positions behind the camera are mirrored.</summary>
    public static Vector3 GetRelativePoint(Vector3 targetViewPoint)
    {
        var side = targetViewPoint.Z < 0 ? -1 : 1;
        return new Vector3((targetViewPoint.X - 0.5f) * side, (targetViewPoint.Y - 0.5f) * side, targetViewPoint.Z);
    }

    public static bool IsInCameraViewport(Vector3 relativePoint) =>
        relativePoint.Z >= 0 && MathF.Abs(relativePoint.X) <= ViewPortLimit && MathF.Abs(relativePoint.Y) <= ViewPortLimit;

    /// <summary>The distance from the circle's centre in canvas units, which is smallest for targets far ahead and largest for those far behind.</summary>
    public static float RadiusAt(float depth) => depth switch
    {
        >= 500 => 253,
        > 0 => 303,
        > -500 => 354,
        _ => 422,
    };

    public virtual bool IsArrowVisible() => true;

    /// <summary>Updates the arrow for this frame, or hides it.</summary>
    /// <returns>Whether it is seen.</returns>
    public virtual bool UpdateArrow()
    {
        var wasSeen = IsSeen;
        IsSeen = Target.Exists() && Target.WorldObject.ActiveInScene && IsArrowVisible() && Src.Exists() && Src.WorldObject.ActiveInScene && Aim();
        if (!IsSeen)
        {
            Park();
            return false;
        }

        SetArrowParentRotate(noLerp: !wasSeen); // a new arrow has nothing to swing round from
        Transform.LocalPosition = arrowLocalPosition + new Vector3(0, RiseAboveInstruments(), 0);
        SetArrowLocalPosition();
        SetArrowsSize();
        ShareRoom();
        return true;
    }

    /// <summary>Hides the arrow until its next update.</summary>
    public void Park() => (Transform.LocalPosition, IsSeen) = (invisiblePosition, false);

    protected virtual bool CanShow() => true;

    protected override void OnCreated()
    {
        (arrowSize, startRadius) = (ArrowEntity.SizeDelta, ArrowEntity.LocalPosition.Y);
        if (Radar.Exist) Transform.SetParent(Radar.Inst.Transform, keepWorld: false);
    }

    protected override void OnStart() => Transform.LocalScale = Vector3.One;

    /// <summary>Finds the player's current plane, which can change between frames.</summary>
    protected void FindPlayer()
    {
        if (!Src.Exists() && BattleContext.PlayerUnitManager.OrNull() is { } player) Src = player.ViewModel();
    }

    /// <summary>Projects the target with the current camera. False if there is none.</summary>
    protected bool Locate()
    {
        if (HudPlaces.Camera.OrNull() is not { } camera) return false;
        targetViewPoint = camera.WorldToViewportPoint(Target!.Position);
        relativePoint = GetRelativePoint(targetViewPoint);
        return true;
    }

    /// <summary>How far the circle has to rise in the cockpit, so that an arrow at its lower edge doesn't cover the instruments.</summary>
    float RiseAboveInstruments()
    {
        if (!CameraManager.IsCameraActive(CameraType.EngineRoomCam)) return 0;
        var place = arrowLocalPosition.Y + ArrowEntity.LocalPosition.Y * MathF.Cos(Transform.LocalEuler.Z * Mathx.DegToRad);
        return MathF.Max(LowestInCockpit - place, 0);
    }

    /// <summary>The radius nearest to the wanted one at which the arrow covers no obstacle and leaves units their labels.</summary>
    float FreeRadius(float wanted)
    {
        if (TargetRectMgr.Inst.OrNull()?.Room is not { } room) return wanted;
        for (var shift = 0f; shift < MostRadius - LeastRadius; shift += RadiusStep)
        {
            if (wanted - shift >= LeastRadius && IsFree(wanted - shift)) return wanted - shift;
            if (wanted + shift <= MostRadius && IsFree(wanted + shift)) return wanted + shift;
        }

        return wanted;

        bool IsFree(float radius) =>
            AreaAt(radius) is var area && room.IsFree(area, Obstacles, RadiusStep / 2) && room.IsFree(area, HudKind.Enemy | HudKind.Mate | HudKind.Target, LabelMargin);
    }

    /// <summary>The arrow's area among the markers if it had this distance from the circle's centre.</summary>
    Rect AreaAt(float radius)
    {
        var half = new Vector2(HasIcon ? HalfSizeWithIcon : HalfSize);
        var middle = new Vector2(Transform.LocalPosition.X, Transform.LocalPosition.Y) + Direction * (radius - (HasIcon ? IconDistance : 0));
        return new Rect(middle - half, 2 * half);
    }

    /// <summary>
    /// Hides the arrow on its way across an obstacle, and where another one points already. The labels of units keep clear of it, except those of the locked
    /// one.
    /// </summary>
    void ShareRoom()
    {
        if (TargetRectMgr.Inst.OrNull()?.Room is not { } room || !Group.Exists()) return;
        var area = AreaAt(ArrowEntity.LocalPosition.Y);
        var isMissile = ArrowType == ArrowType.MissileArrow;
        var kind = isMissile ? HudKind.Missile : HudKind.Arrow;
        if (room.IsReserved(area.Center, kind, Group.Alpha > 0 ? ShownPairDistance : HiddenPairDistance)) Group.Alpha -= Time.UnscaledDelta / PairFadeSeconds;
        else Group.Alpha = isMissile ? 1 : room.Fade(Group.Alpha, area, Obstacles | HudKind.Target | HudKind.Missile);
        if (Group.Alpha > 0) room.Reserve(area, kind);
    }

    /// <summary>Finds out where the target is, and whether that needs an arrow.</summary>
    bool Aim()
    {
        if (!Locate()) return false;
        sqrDistance = Vector3.DistanceSquared(Src!.Position, Target!.Position);
        return CanShow() && (ArrowType == ArrowType.MissileArrow ? InShowDistance(sqrDistance) : !IsTargetInView);
    }

    /// <summary>
    /// The arrow's angle in degrees, counter-clockwise from the top. Targets behind the camera are moved towards the sides, so that the arrow shows
    /// the direction in which to turn.
    /// </summary>
    public float GetRotateZAngle2()
    {
        ref var x = ref relativePoint.X;
        var width = MathF.Abs(x);
        if (targetViewPoint.Z < 0)
        {
            if (width is > 0.2f and < 1) x *= Math.Clamp(5 * width, 1, 3);
            else if (width < 3) x *= Math.Clamp(3 / width, 1, 3);
        }

        return MathF.Atan2(relativePoint.Y, x) * Mathx.RadToDeg + 270;
    }

    public void SetArrowParentRotate(bool noLerp)
    {
        var angle = GetRotateZAngle2() % 360 - ShortOfDirection;
        if (!noLerp) angle = lastRotateZAngle + Mathx.DeltaAngle(lastRotateZAngle, angle) * Mathx.Clamp01(5 * Time.Delta);
        Transform.LocalEuler = new Vector3(0, 0, angle);
        lastRotateZAngle = angle;
        if (Upright.Exists()) Upright.Rotation = Transform.Parent.OrNull()?.Rotation ?? Quaternion.Identity;
    }

    public void SetArrowLocalPosition()
    {
        var wanted = FreeRadius(ArrowType == ArrowType.RadarArrow ? RadiusAt(relativePoint.Z) * DistanceModule : startRadius);
        var height = Mathx.SmoothDamp(ArrowEntity.LocalPosition.Y, wanted, ref arrowLocalYVelocity, 0.38f, Time.Delta);
        ArrowEntity.LocalPosition = new Vector3(0, height, 0);
    }

    /// <summary>Sets the arrow's size, which is larger for near targets.</summary>
    public void SetArrowsSize()
    {
        var size = Math.Clamp(1.5f - MathF.Min(sqrDistance * 0.00000025f, 1), 0.8f, 1.2f);
        if (MathF.Abs(scaleModule - size) <= 0.0001f) return;
        scaleModule = size;
        ArrowEntity.SizeDelta = arrowSize * size;
    }
}
