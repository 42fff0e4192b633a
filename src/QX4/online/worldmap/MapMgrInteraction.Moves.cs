namespace WorldMap;

// Moves that the pages ask for.
public partial class MapMgrInteraction
{
    Vector3 orgPos, tgtPos;
    Quaternion orgRotate, tgtRotate;
    Tween? camTweener;

    /// <summary>True while the camera is animated.</summary>
    public bool CameraTweenning => camTweener is { IsPlaying: true };

    /// <summary>Shows the whole map.</summary>
    public void CenterMap() => CamTrans.SetPose(Position - Transform.Forward * MaxFitDistance, Transform.Rotation);

    /// <summary>Moves the camera to a point of the map immediately.</summary>
    /// <param name="ctryPoint">In the map's own coordinates.</param>
    public void CenterMapPosition(Vector2 ctryPoint, int focusLev)
    {
        Look(Transform.TransformPoint(new Vector3(ctryPoint, 0)), camDisLevel[focusLev]);
        TellLevel(focusLev);
    }

    /// <inheritdoc cref="CenterMapPosition"/>
    public void LuaCenterMapPosition(float x, float y, int focusLev) => CenterMapPosition(new Vector2(x, y), focusLev);

    /// <summary>Animates the camera to a point in world space. The new level applies immediately.</summary>
    /// <param name="force">True breaks off a movement that is in progress. Otherwise that one goes on, and only the level changes.</param>
    public void CameraTweenMove(Vector3 focusPos, int tgtLev, bool force, Action? onFinish)
    {
        CurrentFocusLevel = Math.Clamp(tgtLev, 0, MaxFocusLevel);
        if (CameraTweenning && !force) return;
        camTweener?.Kill();
        (orgPos, orgRotate) = (CamTrans.Position, CamTrans.Rotation);
        (tgtPos, tgtRotate) = ViewOf(focusPos, camDisLevel[CurrentFocusLevel]);
        velocity = Vector2.Zero;
        camTweener = Tweens.To(() => 0, ShowFlight, 1f, 1, this).SetEase(Ease.InOutQuart).OnComplete(() =>
        {
            TellLevel(CurrentFocusLevel);
            onFinish?.Invoke();
        });
        Tell(CloseCityInfo);
    }

    /// <inheritdoc cref="CameraTweenMove"/>
    public void LuaCameraTweenMove(float x, float y, float z, int tgtLev, bool force, Action? onFinish) =>
        CameraTweenMove(new Vector3(x, y, z), tgtLev, force, onFinish);

    /// <summary>Animates the camera to the distance of a level.</summary>
    [PublicApi]
    public void SetFocusLevel(int lev)
    {
        if (lev != CurrentFocusLevel && PointAt(ScreenCenter) is { } middle) CameraTweenMove(middle, lev, force: true, onFinish: null);
    }

    /// <summary>Sets the distance immediately, as a share of the one that shows everything.</summary>
    [PublicApi]
    public void SetZoomLevel(float zoomLevel)
    {
        var target = PointAt(ScreenCenter) ?? Position;
        var way = Mathx.Normalize(target - CamTrans.Position);
        CamTrans.Position = target - way * (Mathx.Clamp01(zoomLevel) * MaxFitDistance);
        var nearest = MapHeightScale * 0.01f;
        if (Vector3.DistanceSquared(CamTrans.Position, target) < nearest) CamTrans.Position = target - nearest * Transform.Forward;
    }

    void ShowFlight(float share) => CamTrans.SetPose(Vector3.Lerp(orgPos, tgtPos, share), Mathx.NlerpUnclamped(orgRotate, tgtRotate, share));

    void Look(Vector3 point, float distance)
    {
        var (place, rotation) = ViewOf(point, distance);
        CamTrans.SetPose(place, rotation);
    }

    /// <summary>Where the camera is when it looks at a point from a distance.</summary>
    (Vector3 Place, Quaternion Rotation) ViewOf(Vector3 point, float distance)
    {
        var angle = CurCamAngle(distance);
        var below = distance * MathF.Tan(angle * Mathx.DegToRad);
        return (new Vector3(point.X, point.Y - below, Position.Z - distance), Mathx.Euler(-angle, 0, 0));
    }
}
