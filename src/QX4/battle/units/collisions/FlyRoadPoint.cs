using Zarn.QX4;

namespace Zarn;

/// <summary>A ring of a training route. It tells the route's script which unit flies through, and shows whether it is the next one.</summary>
public class FlyRoadPoint : SceneBehaviour
{
    const float GrowSeconds = 1.5f;
    const float FadeSeconds = 1;

    // Looks of a ring in the order of _materialPool.
    const int EndPassed = 0;
    const int Plain = 1;
    const int Next = 2;

    bool checkDirection;
    Vector3 originScale;
    IReadOnlyList<MeshRenderer> rds = [];
    bool isPendingEnter;

    /// <summary>The ring's index on the route.</summary>
    [Stored] public int Index;

    [Stored] public Material[] _materialPool = [];
    [Stored] public Transform? topTrans;

    /// <summary>The ring's HUD marker.</summary>
    public FlyRoadTargetRect? TargetRect { get; set; }

    /// <summary>The route's number.</summary>
    public int RoadIndex { get; private set; }

    public bool AlreadyThrough { get; private set; }

    /// <summary>True for the last ring of the route.</summary>
    public bool IsEndPoint { get; private set; }

    BoxCollider? MyCollider => field.Exists() ? field : field = GetComponent<BoxCollider>();

    /// <summary>True on the route that ends on a runway. In any other mode a route is a course of rings.</summary>
    internal static bool IsLandingCourse => BattleContext.GameMode == GameMode.CareerR;

    /// <param name="needCheck">True counts only flights through the ring in its direction.</param>
    public void Init(int index, int roadIndex, bool needCheck, bool isEnd)
    {
        Index = index;
        RoadIndex = roadIndex;
        checkDirection = needCheck;
        IsEndPoint = isEnd;
        originScale = Transform.LocalScale;
        rds = WorldObject.GetComponentsInChildren<MeshRenderer>();
        if (IsLandingCourse) SetRenderMaterial(Plain);
        AddMarker();
        if ((IsLandingCourse || isEnd) && BattleContext.Player.Exists()) GetComponent<FaceTarget>().OrNull()?.SetTarget(BattleContext.Player.Transform);
    }

    /// <summary>Makes this the next ring to fly through.</summary>
    public void WaitEnter()
    {
        (isPendingEnter, AlreadyThrough) = (true, false);
        if (FlyRoadRadar.Exist) FlyRoadRadar.Inst.ChangeTrackedPoint(this);
        if (IsLandingCourse) return;
        if (IsEndPoint) DisplayUnlock();
        SetRenderMaterial(IsEndPoint ? Plain : Next);
        Transform.TweenScale(Vector3.One, GrowSeconds);
    }

    public void OnPlaneEnter(UnitManager unit)
    {
        if (!unit.IsMyself) return;
        if (isPendingEnter && FlyRoadRadar.Exist) FlyRoadRadar.Inst.StopTrack();
        if (!IsLandingCourse)
        {
            BattleMiscProxy.OnFlyEnter(Index);
            return;
        }

        if (IsEndPoint && unit.GetComponent<TakeOffAndLandController>().OrNull() is { } ground) ground.EnterLandWay = true;
        BattleMiscProxy.OnPlaneEnterPoint(Index);
    }

    public void OnPlaneExit(UnitManager unit)
    {
        if (!unit.IsMyself) return;
        if (IsLandingCourse)
        {
            BattleMiscProxy.OnPlaneExitPoint(Index);
            return;
        }

        var isValid = IsValidEnter(unit);
        if (isPendingEnter && isValid)
        {
            (isPendingEnter, AlreadyThrough) = (false, true);
            Transform.LocalScale = originScale;
            SetRenderMaterial(IsEndPoint ? EndPassed : Plain);
        }
        else if (isPendingEnter && FlyRoadRadar.Exist)
        {
            FlyRoadRadar.Inst.ChangeTrackedPoint(this); // the wrong way
        }

        BattleMiscProxy.OnFlyExit(Index, isValid ? 1 : -1);
    }

    public bool IsValidEnter(UnitManager unit) =>
        !checkDirection || (isPendingEnter && Vector3.Dot(unit.Transform.Forward, Transform.Forward) > 0);

    /// <summary>Fades the ring out and destroys it. Rings without a visible part stay.</summary>
    public void FadeOut()
    {
        foreach (var renderer in rds)
        {
            if (!renderer.Exists() || !renderer.SharedMaterial.Exists()) continue;
            var look = renderer.Material!; // its own
            (look.Queue, look.Blend) = (RenderQueue.Transparent, BlendMode.Alpha);
            Tweens.To(() => look.Color.A, alpha => look.Color = look.Color with { A = alpha }, 0, FadeSeconds, this)
                .OnComplete(() => Engine.Destroy(WorldObject));
        }
    }

    public void DisplayUnlock()
    {
        if (TargetRect.Exists()) TargetRect.SetLockState(false);
    }

    /// <summary>The text of the ring's marker.</summary>
    public string GetTipName() => LanguageManager.GetValue(
        !IsLandingCourse && !IsEndPoint ? "FlyTargetRect"
        : IsLandingCourse && Index == 3 ? "AirPort"
        : "FlyTarget");

    /// <summary>True if a position is inside the ring's bounding box, ignoring the height.</summary>
    [PublicApi]
    public bool CheckPositionInBound(Vector3 position)
    {
        if (!MyCollider.Exists()) return false;
        var way = Vector3.Transform(position - Transform.Position, Quaternion.Inverse(Transform.Rotation)) - MyCollider.Center;
        var half = MyCollider.Size * Transform.LossyScale / 2;
        return MathF.Abs(way.X) <= half.X && MathF.Abs(way.Z) <= half.Z;
    }

    public void SetRenderMaterial(int matIndex)
    {
        if (_materialPool.Length == 0) return;
        foreach (var renderer in rds) renderer.SharedMaterial = _materialPool[matIndex];
    }

    protected override void OnDestroyed()
    {
        if (IsLandingCourse && TargetRect.Exists()) Engine.Destroy(TargetRect.WorldObject);
    }

    /// <summary>All points of the landing course have a marker of their own; of a ring course only the last one.</summary>
    void AddMarker()
    {
        if (IsLandingCourse && TargetRectMgr.Inst.OrNull() is { } markers)
        {
            TargetRect = markers.RegisterFlyRoadTarget();
            TargetRect.InitTarget(this, BattleContext.GameMode);
            TargetRect.SetName(Index);
        }
        else if (!IsLandingCourse && IsEndPoint && FlyRoadRadar.Exist)
        {
            TargetRect = FlyRoadRadar.Inst.EndPointRect;
            TargetRect.InitTarget(this, BattleContext.GameMode);
            TargetRect.SetName(RoadIndex);
        }
    }
}
