namespace Zarn;

/// <summary>Points at the unit that has hit the player, and fades out. It runs on real time.</summary>
public class HitArrow : Arrow
{
    [Stored] public Image TargetImage;

    public HitArrowMgr Mgr;

    float _outDuration;
    double _startTime; // of the fade
    bool _isTweening;

    public bool IsDone => !_isTweening;

    public void StartTween(UnitManager attacker, UnitManager player, float stayDuration, float fadeOutDuration)
    {
        (Target, Src) = (attacker.ViewRoot(), player.ViewModel());
        (_startTime, _outDuration, _isTweening) = (Time.RealSinceStartup + stayDuration, fadeOutDuration, true);
        SetAlpha(1);
        Transform.LocalPosition = _arrowLocalPosition;
        if (Locate()) SetArrowParentRotate(noLerp: true);
    }

    /// <summary>Ends the arrow when the player's plane is gone.</summary>
    public override bool UpdateArrow()
    {
        if (!Src.Exists() || !Src.WorldObject.ActiveInScene) Stop();
        if (IsDone || !Target.Exists() || !Locate()) return false;
        SetArrowParentRotate(noLerp: false);
        return true;
    }

    /// <summary>One frame of turning and fading. The manager calls it after the cameras have moved.</summary>
    public void Step()
    {
        if (!IsDone) UpdateArrow();
        if (IsDone) return;
        var fading = (float)(Time.RealSinceStartup - _startTime);
        if (fading > _outDuration) Stop();
        else if (fading > 0) SetAlpha(1 - Ease.OutQuad.At(fading / _outDuration));
    }

    /// <summary>Unlike other arrows it stays under its manager and keeps its size.</summary>
    protected override void OnCreated() { }

    void SetAlpha(float alpha) => TargetImage.Color = TargetImage.Color with { A = alpha };

    void Stop()
    {
        _isTweening = false;
        Mgr.RecycleItem(this);
    }
}
