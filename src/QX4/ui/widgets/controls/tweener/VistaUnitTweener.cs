using Overrides = System.Collections.Generic.Dictionary<TweenerEnum, object?>;

/// <summary>Animates opacity, scale and position of its object between two states, in unscaled time.</summary>
/// <remarks>A tween is returned paused unless <see cref="TweenerEnum.Immediately"/> is given.</remarks>
[LuaPatch]
public class VistaUnitTweener : SceneBehaviour
{
    [Stored] public CanvasGroup? canvasGroup;

    /// <summary>The opacity, in the x component.</summary>
    [Stored] public VistaTweenCell alphaCell = new();

    [Stored] public VistaTweenCell scaleCell = new();
    [Stored] public VistaTweenCell moveCell = new();
    [Stored] public bool AlphaTweenEnable;
    [Stored] public bool ScaleTweenEnable;
    [Stored] public bool MoveTweenEnable;

    /// <summary>Creates the settings of a call from alternating keys and values.</summary>
    public static Overrides? Encode(params object?[] args)
    {
        if (args.Length % 2 == 0) return args.Chunk(2).ToDictionary(pair => (TweenerEnum)Convert.ToInt32(pair[0]), pair => pair[1]);
        Log.Error("Encode requires an even number of arguments!");
        return null;
    }

    public void SetCanvasGroup()
    {
        if (AlphaTweenEnable)
        {
            canvasGroup = canvasGroup.OrNull() ?? WorldObject.GetOrAddComponent<CanvasGroup>();
            return;
        }

        Engine.DestroyNow(canvasGroup);
        canvasGroup = null;
    }

    public Tween? FadeIn(Action? OnFinish = null, Overrides? paramDic = null) => CanFade() ? alphaCell.StartActTween(UpdateFade, OnFinish, paramDic) : null;

    public Tween? FadeOut(Action? OnFinish = null, Overrides? paramDic = null) => CanFade() ? alphaCell.StartReverseTween(UpdateFade, OnFinish, paramDic) : null;

    public Tween? ScaleTo(Action? OnFinish = null, Overrides? paramDic = null) => CanScale() ? scaleCell.StartActTween(UpdateScale, OnFinish, paramDic) : null;

    public Tween? ScaleBack(Action? OnFinish = null, Overrides? paramDic = null) => CanScale() ? scaleCell.StartReverseTween(UpdateScale, OnFinish, paramDic) : null;

    public Tween? MoveTo(Action? OnFinish = null, Overrides? paramDic = null) => CanMove() ? moveCell.StartActTween(UpdatePos, OnFinish, paramDic) : null;

    public Tween? MoveBack(Action? OnFinish = null, Overrides? paramDic = null) => CanMove() ? moveCell.StartReverseTween(UpdatePos, OnFinish, paramDic) : null;

    public void StopFade(bool complete)
    {
        if (AlphaTweenEnable) alphaCell.StopTween(complete);
    }

    public void StopScale(bool complete)
    {
        if (ScaleTweenEnable) scaleCell.StopTween(complete);
    }

    public void StopMove(bool complete)
    {
        if (MoveTweenEnable) moveCell.StopTween(complete);
    }

    public void SetAlpha(float alpha)
    {
        if (AlphaTweenEnable) UpdateFade(new Vector2(alpha, 0));
    }

    public void SetPos(bool active) => SetPos(active ? moveCell.active : moveCell.deactive);

    public void SetPos(Vector2 vec)
    {
        if (MoveTweenEnable) UpdatePos(vec);
    }

    public void AddMoveOnStart(bool positive, Action? onStart) => moveCell.AddOnStart(positive, onStart);

    public void UpdateFade(Vector2 value)
    {
        if (canvasGroup.Exists()) canvasGroup.Alpha = value.X;
    }

    /// <summary>Sets the scale. z stays 1, because with 0 the matrix would have no inverse and pointers couldn't hit the object.</summary>
    public void UpdateScale(Vector2 value) => Transform.LocalScale = new Vector3(value, 1);

    public void UpdatePos(Vector2 value) => Transform.LocalPosition = new Vector3(value, 0);

    protected override void OnCreated() => SetCanvasGroup();

    bool CanFade() => Check(AlphaTweenEnable, "AlphaTweenEnable is False");

    bool CanScale() => Check(ScaleTweenEnable, "ScaleTweenEnbale is False");

    bool CanMove() => Check(MoveTweenEnable, "MoveTweenEnbale is False");

    bool Check(bool isEnabled, string error)
    {
        if (!isEnabled) Log.Error(Name + error, this);
        return isEnabled;
    }
}
