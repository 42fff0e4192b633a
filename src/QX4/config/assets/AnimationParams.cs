/*
 * Stores the tuning values that AnimationCfgData hands out: scales, delays, durations and curves.
 * The initial values matter in play, because AnimationCfgData uses a plain new object until an
 * asset is loaded and whenever none is usable. There is no logic here; the choice between the
 * common gear offset and a plane's own is made in GetWheelPosOffsetY.
 */
namespace Zarn;

/// <summary>Animation settings of the interface and the landing gear. Times are in seconds.</summary>
public class AnimationParams : DataAsset
{
    [Stored] public float ComponentChangeTo = -2;
    [Stored] public AnimationCurve ComponentChangeCurve = AnimationCurve.Linear();
    [Stored] public float ComponentChangeDuration = 1;
    [Stored] public float InvincibleTo = -3;
    [Stored] public AnimationCurve InvincibleCurve = AnimationCurve.Linear();

    [Stored] public Vector3 ButtonDownScale = new(0.96f);
    [Stored] public float ButtonDownDuration = 0.05f;
    [Stored] public AnimationCurve ButtonDownCurve = AnimationCurve.Linear();
    [Stored] public float ButtonUpDuration = 0.15f;
    /// <summary>
    /// The curve rises to 3 halfway and comes back to 1 at the end, so it overshoots. If it blends
    /// from scale 0.96 to 1, the peak is 0.96 + 3 * 0.04 = 1.08.
    /// </summary>
    [Stored] public AnimationCurve ButtonUpCurve = new(new(0, 0, 0, 1), new(0.5f, 3, 0.02159632f, 0.02159632f), new(1, 1, 0, 0));
    [Stored] public Vector3 ButtonDownScale_Big = new(0.98f);
    /// <summary>
    /// The peak is only 2 here: the same blend from 0.98 reaches 0.98 + 2 * 0.02 = 1.02.
    /// </summary>
    [Stored] public AnimationCurve ButtonUpCurve_Big = new(new(0, 0, 0, 1), new(0.5f, 2, 0.02159632f, 0.02159632f), new(1, 1, 0, 0));

    [Stored] public float ChatItemScaleDuration = 0.5f;
    [Stored] public AnimationCurve ChatItemScaleCurve = AnimationCurve.Linear();
    [Stored] public bool ChatItemAnimationEnable = true;

    [Stored] public float PageScaleTweenDelay = 0;
    [Stored] public float PageScaleTweenDuration = 0.2f;
    /// <summary>
    /// Slope 2 at the start and 0 at the end make the movement quick at first and gentle at last:
    /// at half the time the curve already stands at 0.75.
    /// </summary>
    [Stored] public AnimationCurve PageScaleTweenEase = new(new(0, 0, 2, 2), new(1, 1, 0, 0));
    [Stored] public Vector3 PageScaleFrom = new(1.1f);
    [Stored] public Vector3 PageScaleTo = Vector3.One;
    [Stored] public float PageAlphaTweenDelay = 0;
    [Stored] public float PageAlphaTweenDuration = 0.2f;
    [Stored] public AnimationCurve PageAlphaTweenEase = new(new(0, 0, 2, 2), new(1, 1, 0, 0));
    [Stored] public Vector3 PageAlphaFrom = Vector3.Zero;
    [Stored] public Vector3 PageAlphaTo = Vector3.One;
    [Stored] public float PageSlideTweenDelay = 0;
    [Stored] public float PageSlideTweenDuration = 0.5f;
    [Stored] public AnimationCurve PageSlideTweenEase = AnimationCurve.Linear();

    [Stored] public float BadgeTweenDuration = 0.2f;
    [Stored] public int BadgeTweenLoops = 4;

    [Stored] public AnimationCurve LockRectEase_Scale = AnimationCurve.Linear();
    [Stored] public AnimationCurve LockRectEase_Fade = AnimationCurve.Linear();
    [Stored] public AnimationCurve LockRectEase_Move = AnimationCurve.Linear();
    [Stored] public AnimationCurve LockRectEase_Rotate = AnimationCurve.Linear();

    [Stored] public float wheelTweeningTime = 1;

    /// <summary>Vertical offset of the retracted landing gear, in metres.</summary>
    [Stored] public float wheelOffsetPosY = -0.5f;

    /// <summary>Vertical gear offset of planes that differ from the others, by plane id.</summary>
    [Stored] public IntFloatDictionary specialWheelOffsetPosYDict = [];
    /// <summary>
    /// Y shrinks to a fifth, while X and Z keep their size.
    /// </summary>
    [Stored] public Vector3 wheelFoldScale = new(1, 0.2f, 1);
    [Stored] public Ease wheelFoldPosEase = Ease.OutQuart;
    [Stored] public Ease wheelExpandPosEase = Ease.OutCubic;
}
