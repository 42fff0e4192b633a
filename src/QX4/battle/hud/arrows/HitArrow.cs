namespace Zarn;

/// <summary>An arrow to the unit that has hit the player. It fades out in real time.</summary>
public class HitArrow : Arrow
{
    [Stored] public Image TargetImage;

    public HitArrowMgr Mgr;

    float outDuration;
    double startTime; // of the fade
    bool isTweening;

    public bool IsDone => !isTweening;

    /// <summary>The area around the arc, however it is turned.</summary>
    Rect Area
    {
        get
        {
            var (way, size) = (Direction, ArrowEntity.SizeDelta);
            var half = (Vector2.Abs(way) * size.Y + new Vector2(MathF.Abs(way.Y), MathF.Abs(way.X)) * size.X) / 2;
            return new Rect(new Vector2(arrowLocalPosition.X, arrowLocalPosition.Y) + way * ArrowEntity.LocalPosition.Y - half, 2 * half);
        }
    }

    public void StartTween(UnitManager attacker, UnitManager player, float stayDuration, float fadeOutDuration)
    {
        (Target, Src) = (attacker.ViewRoot(), player.ViewModel());
        startTime = Time.RealSinceStartup + stayDuration;
        outDuration = fadeOutDuration;
        isTweening = true;
        IsSeen = true;
        SetAlpha(1);
        Transform.LocalPosition = arrowLocalPosition;
        if (Locate()) SetArrowParentRotate(noLerp: true);
    }

    /// <summary>Updates the arrow, and ends it when the player's plane is gone.</summary>
    public override bool UpdateArrow()
    {
        if (!Src.Exists() || !Src.WorldObject.ActiveInScene) Stop();
        if (IsDone || !Target.Exists() || !Locate()) return false;
        SetArrowParentRotate(noLerp: false);
        TargetRectMgr.Inst.OrNull()?.Room.Reserve(Area, HudKind.Arrow);
        return true;
    }

    /// <summary>Updates angle and opacity. The manager calls it after the cameras have moved.</summary>
    public void Step()
    {
        if (!IsDone) UpdateArrow();
        if (IsDone) return;
        var fading = (float)(Time.RealSinceStartup - startTime);
        if (fading > outDuration) Stop();
        else if (fading > 0) SetAlpha(1 - Ease.OutQuad.At(fading / outDuration));
    }

    /// <summary>Does nothing. Unlike other arrows, this one keeps its parent and size.</summary>
    protected override void OnCreated() { }

    void SetAlpha(float alpha) => TargetImage.Color = TargetImage.Color with { A = alpha };

    void Stop()
    {
        isTweening = IsSeen = false;
        Mgr.RecycleItem(this);
    }
}
