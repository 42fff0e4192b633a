using static Zarn.WatchFightMode;

namespace Zarn;

// The camera orbits a focus point near the main target. Each mode gives its angles, its distance and the point's offset.
public partial class WatchFightMgr
{
    const int NoFinger = int.MinValue;

    // Seconds of the blends.
    const float FocusTime = 0.5f;
    const float SwitchSubTime = 1;
    const float WatchingBackTime = 1.5f;

    static readonly int obstacles = LayerMgr.LayerMask_Terrain | LayerMgr.LayerMask_Building | LayerMgr.LayerMask_Water;
    static readonly AnimationCurve fastStart = new(new Keyframe(0, 0, 3.245f, 3.245f), new Keyframe(1, 1, 0, 0));
    static readonly AnimationCurve easeInOut = new(new Keyframe(0, 0, 0, 0), new Keyframe(1, 1, 0, 0));

    /// <summary>The speed factors for tilting (x) and turning (y).</summary>
    [Stored] Vector2 _speedScale = Vector2.One;

    readonly RayHit[] hits = new RayHit[32];

    // The placement of this frame.
    Vector3 offsetEuler;
    float offsetDis;
    Vector3 focusOffset;

    // Where it rests.
    Vector3 initEuler;
    float initDistance = 25;

    // Where the running blend began.
    Vector3 recordCamPos;
    Vector3 recordCamEuler;
    float recordCamDis;
    float smoothTime;

    CamStatus camFocusStatus;
    bool focusOn; // the camera has turned to this target
    int fingerId = NoFinger;

    static WatchUnitConfig DefaultConfig => BattleContext.TerrainConfig.DefaultWatchUnitConfig;

    Vector3 FocusPos => MainTargetTrans!.Position + focusOffset;

    WatchUnitConfig? UnitConfig => MainTarget.Exists() && BattleContext.TerrainConfig.WatchCamera.Unit.TryGetValue(MainTarget.UnitType, out var config) ? config : null;

    float DefaultDistance => (UnitConfig ?? DefaultConfig).Distance + (IsTargetInAir ? 0 : UnitConfig?.GroundDistanceAdd ?? 0);

    bool IsTargetInAir => (MainTarget.OrNull()?.targetManager).OrNull() is not { } target || target.targetType == TargetType.Air;

    Vector3 DefaultOffset => Vector3.UnitY * (IsLandedAirliner ? 50 : DefaultConfig.OffsetY);

    bool IsLandedAirliner => MainTarget.OrNull()?.Keeper is NpcAirbusHierarchyKeeper airliner && airliner.AirbusControl.OrNull() is { IsLanded: true };

    Vector3 EulerBehindTarget => (UnitConfig ?? DefaultConfig).Euler + MainTargetTrans!.Euler;

    Vector3 EulerToSubTarget => Vec2Euler(SubTargetTrans!.Position - MainTargetTrans!.Position - DefaultOffset);

    public static bool IsTouchedGUI() => EventSystem.IsOverInterface();

    /// <summary>Pitch and yaw in the range from -180 to 180. A rotation with a roll of 180 is converted to one without roll.</summary>
    public static Vector3 NormalizeEuler(Vector3 euler)
    {
        var (pitch, yaw) = (Mathfx.NormalizeAngleHalf(euler.X), Mathfx.NormalizeAngleHalf(euler.Y));
        return Mathx.Approximately(euler.Z, 180) ? new Vector3(180 - pitch, yaw + 180, 0) : new Vector3(pitch, yaw, euler.Z);
    }

    /// <summary>Converts both angles so that interpolating pitch and yaw takes the shortest way.</summary>
    public static void ShortestEuler(ref Vector3 start, ref Vector3 end)
    {
        (start, end) = (NormalizeEuler(start), NormalizeEuler(end));
        for (var axis = 0; axis < 2; axis++)
        {
            if (start[axis] - end[axis] > 180) end[axis] += 360;
            if (start[axis] - end[axis] < -180) start[axis] += 360;
        }
    }

    /// <summary>The angles of a camera that looks along a vector.</summary>
    public static Vector3 Vec2Euler(Vector3 vector) => NormalizeEuler(Mathx.ToEuler(Mathx.LookRotation(vector)));

    /// <summary>The offset from the focus point to a camera that looks at it with these angles.</summary>
    public static Vector3 Euler2Vec(Vector3 euler, float distance) => SecondCameraUtil.Euler2Vec(euler, distance);

    /// <summary>True if the camera may move now.</summary>
    /// <param name="isClick">True if a drag is about to begin. It can't begin on the interface.</param>
    public bool WhetherExecute(bool isClick) =>
        CameraManager.IsCameraActive(CameraType.WatchCam) && MainTarget.Exists() && watchCamera.Exists() && !(isClick && IsTouchedGUI()) && !ForcePause;

    /// <summary>Uses the camera's current position as its rest position.</summary>
    public void AdjustDisAndEuler()
    {
        if (!MainTarget.Exists() || !watchCamera.Exists()) return;
        var toFocus = FocusPos - Transform.Position;
        (initEuler, initDistance) = (Mathx.ToEuler(Mathx.LookRotation(toFocus)), toFocus.Length());
    }

    /// <summary>Moves the camera to its rest position. Angles other than zero set a new one.</summary>
    public void ResetPos(Vector3 euler, float distance)
    {
        if (euler.LengthSquared() > 1e-10f) (initEuler, initDistance) = (euler, distance);
        if (MainTarget.Exists() && watchCamera.Exists())
        {
            offsetEuler = initEuler;
            Transform.SetPose(FocusPos + Euler2Vec(initEuler, initDistance), Mathx.Euler(initEuler));
        }

        (offsetDis, focusOffset) = (initDistance, Vector3.Zero);
    }

    protected override void OnLateUpdate()
    {
        if (!WhetherExecute(false)) return;
        var hasSubTarget = SubTarget.Exists();
        if (camFocusStatus == CamStatus.Focused && fingerId == NoFinger && keepWatchMode == (hasSubTarget ? WatchSubBack : WatchBack))
            Place(hasSubTarget ? WatchMainSubTarget : WatchMainTarget);

        if (keepWatchMode is WatchBack or WatchSubBack) keepWatchMode = hasSubTarget ? WatchSubBack : WatchBack;
        if (keepWatchMode != None) Focus();
        Apply();
    }

    void CutToTarget(bool hasNewSubTarget)
    {
        if (!hasNewSubTarget) focusOn = false;
        if (CameraManager.IsCameraActive(CameraType.WatchCam) && keepWatchMode is WatchBack or WatchSubBack) return; // blends from where the camera is
        if (keepWatchMode == WatchMainTarget && !SubTarget.Exists())
        {
            offsetEuler = NormalizeEuler(EulerBehindTarget);
            offsetDis = DefaultDistance;
            focusOffset = Vector3.Zero;
        }
        else
            Place(keepWatchMode);

        Apply();
    }

    void Focus()
    {
        if (fingerId != NoFinger)
        {
            if (camFocusStatus == CamStatus.Focused) camFocusStatus = CamStatus.Normal;
            else RecordCamera();
            return;
        }

        if (camFocusStatus == CamStatus.Focused) return;
        if (camFocusStatus == CamStatus.Normal) RecordCamera();
        camFocusStatus = CamStatus.Focusing;
        if (!focusOn)
        {
            if (!LooksAtFocus() && Place(TurnToEnemy) < 1) return;
            focusOn = true;
            RecordCamera();
        }

        if (Place(keepWatchMode) < 1) return;
        (camFocusStatus, keepWatchMode) = (CamStatus.Focused, SubTarget.Exists() ? WatchSubBack : WatchBack);
        (initEuler, initDistance) = (Transform.Euler - MainTargetTrans!.Euler, Vector3.Distance(FocusPos, Transform.Position));
    }

    /// <summary>
    /// True if the camera looks at its target within about half a degree. The focus point won't do, because it is at the camera during the turn.
    /// </summary>
    bool LooksAtFocus() => Vector3.DistanceSquared(Transform.Forward, Mathx.Normalize(MainTargetTrans!.Position - Transform.Position)) < 0.0001f;

    void RecordCamera()
    {
        smoothTime = 0;
        recordCamPos = Transform.Position;
        recordCamEuler = Transform.Euler;
        recordCamDis = (MainTargetTrans!.Position - recordCamPos + (SubTarget.Exists() ? DefaultOffset : default)).Length();
    }

    /// <summary>Computes this frame's placement, and returns how far its blend has come.</summary>
    float Place(WatchFightMode mode)
    {
        smoothTime += Time.Delta;
        var progress = 1f;
        switch (mode)
        {
            case TurnToEnemy:
                var look = Vec2Euler(MainTargetTrans!.Position - recordCamPos);
                progress = Blend(recordCamEuler, look, FocusTime, fastStart);
                (focusOffset, offsetDis) = (Euler2Vec(look, recordCamDis), 0);
                break;
            case WatchBack or WatchSubBack when !SubTarget.Exists():
                progress = Blend(recordCamEuler, EulerBehindTarget, WatchingBackTime, fastStart);
                focusOffset = DefaultOffset * (mode == WatchBack ? 0 : 1 - progress);
                break;
            case WatchBack or WatchSubBack:
                progress = Blend(Transform.Euler, EulerToSubTarget, SwitchSubTime, easeInOut);
                focusOffset = DefaultOffset * (mode == WatchBack ? progress : 1);
                break;
            case WatchMainSubTarget when SubTarget.Exists():
                offsetEuler = EulerToSubTarget;
                offsetDis = DefaultDistance;
                focusOffset = DefaultOffset;
                break;
            default:
                offsetEuler = ClampPitch(NormalizeEuler(Transform.Euler));
                offsetDis = DefaultDistance;
                focusOffset = Vector3.Zero;
                break;
        }

        return progress;
    }

    /// <summary>Sets angles and distance, and returns the progress.</summary>
    float Blend(Vector3 from, Vector3 to, float seconds, AnimationCurve curve)
    {
        var progress = smoothTime >= seconds ? 1 : Mathx.Clamp01(curve.Evaluate(smoothTime / seconds));
        ShortestEuler(ref from, ref to);
        (offsetEuler, offsetDis) = (Vector3.Lerp(from, to, progress), float.Lerp(recordCamDis, DefaultDistance, progress));
        return progress;
    }

    /// <summary>Places the camera. It stays on the focus point's side of terrain, buildings and water.</summary>
    void Apply()
    {
        var euler = offsetEuler with { Z = 0 };
        var back = Euler2Vec(euler, 1);
        Transform.SetPose(FocusPos + back * FreeDistance(back), Mathx.Euler(euler));
    }

    /// <summary>How far the camera can go from the focus point. A target's own hull is not in the way.</summary>
    float FreeDistance(Vector3 back)
    {
        var count = Physics.Raycast(FocusPos, back, hits, offsetDis, obstacles);
        foreach (var hit in hits.AsSpan(0, count))
            if (hit.Distance > 0 && !hit.Transform.IsChildOf(MainTargetTrans!)) return hit.Distance;

        return offsetDis;
    }

    Vector3 ClampPitch(Vector3 euler)
    {
        var range = (UnitConfig ?? DefaultConfig).EulerRangeX;
        var isFree = range == Vector2.Zero || (MainTarget!.UnitType == UnitType.Airbus && !IsLandedAirliner);
        return isFree ? euler : euler with { X = Math.Clamp(euler.X, range.X, range.Y) };
    }

    void OnFingerDrag(DragGesture gesture)
    {
        if (keepWatchMode is TurnToEnemy or WatchMainTarget or WatchMainSubTarget || gesture.Phase == GesturePhase.Ended)
        {
            fingerId = NoFinger;
            return;
        }

        if (EnterAnimMgr.IsAnimPlaying || Time.Scale < 1 || !WhetherExecute(isClick: gesture.Phase == GesturePhase.Started)) return;
        gesture.ClusterId = 0;
        if (gesture.Phase == GesturePhase.Started) fingerId = gesture.ClusterId;
        if (gesture.Phase != GesturePhase.Updated || gesture.ClusterId != fingerId) return;

        var degrees = new Vector2(-gesture.DeltaMove.Y / Screen.Width, gesture.DeltaMove.X / Screen.Height) * _speedScale * 360;
        offsetEuler = ClampPitch(offsetEuler + new Vector3(degrees, 0));
    }
}
