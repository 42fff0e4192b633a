using Zarn.QX4;

namespace Zarn;

/// <summary>
/// Shows important events of a campaign in a picture frame on the HUD, while the battle continues. A clip moves its camera, near the place or
/// attached to a unit.
/// </summary>
public class HUDCameraManager : MonoSingleton<HUDCameraManager>
{
    [Stored] public Camera hudCamera;

    /// <summary>The player of the camera's clips.</summary>
    [Stored] public ClipPlayer cameraAnimation;

    /// <summary>Seconds for showing and hiding the frame.</summary>
    [Stored] public float uiAnimTime = 0.2f;

    [Stored] public AnimationCurve showCurve = AnimationCurve.EaseInOut();
    [Stored] public AnimationCurve hideCurve = AnimationCurve.EaseInOut();

    RectTransform uiRoot;
    CanvasGroup canvasGroup;
    Transform? watchTarget;
    int startFrame;
    RenderTexture? picture;

    public static bool NeedHUDCamera => GameModeHelper.IsCampaignMode(BattleContext.GameMode);

    /// <summary>
    /// Initialises the frame around an image, which is hidden at first. In a campaign, the battle's picture camera (created if necessary) will show
    /// its picture there.
    /// </summary>
    public static void Init(RawImage image)
    {
        image.Transform.Parent!.WorldObject.SetActive(false);
        if (!NeedHUDCamera) return;
        if (!Exist && Loader.PrefabLoader(nameof(HUDCameraManager)).OrNull() is { } template) Engine.Instantiate(template);
        if (Exist) Inst.Bind(image);
    }

    /// <summary>Shows the camera's picture in an image, with the size of the frame around it.</summary>
    public void Bind(RawImage image)
    {
        uiRoot = RectTransform.Of(image.Transform.Parent!);
        canvasGroup = uiRoot.WorldObject.GetOrAddComponent<CanvasGroup>();
        RenderTexture.Fit(ref picture, Vector2.Max(uiRoot.Rect.Size, Vector2.One), depth: true);
        (hudCamera.Target, image.Texture) = (picture, picture);
        Hide();
    }

    /// <summary>Plays a clip. It replaces the current one.</summary>
    /// <param name="needFadeOut">False keeps the clip's last view until <see cref="Hide"/> is called.</param>
    /// <param name="parent">The object that the clip moves relative to; null for the world.</param>
    /// <param name="scale">The scale of the picture's frame.</param>
    public void Play(string? clipName, bool needFadeIn, bool needFadeOut, WorldObject? parent, float scale)
    {
        if (string.IsNullOrEmpty(clipName)) return;
        if (Loader.AnimationClipLoader(clipName).OrNull() is not { } clip)
        {
            Hide();
            return;
        }

        Tweens.Kill(canvasGroup);
        (watchTarget, startFrame) = (parent.OrNull()?.Transform, Time.FrameCount);
        Transform.SetParent(watchTarget, keepWorld: false);
        (Transform.LocalPosition, Transform.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        SetActive(true);
        cameraAnimation.AddClip(clip, clipName);
        cameraAnimation.Play(clipName);

        uiRoot.LocalScale = new Vector3(scale);
        canvasGroup.Alpha = needFadeIn ? 0 : 1;
        if (needFadeIn) Fade(1).SetEase(showCurve);
        if (needFadeOut) Fade(0).SetEase(hideCurve).SetDelay(MathF.Max(clip.Length - uiAnimTime, 0)).OnComplete(Hide);
    }

    public void Hide()
    {
        watchTarget = null;
        Transform.SetParent(null, keepWorld: false);
        SetActive(false);
    }

    /// <summary>
    /// Ends the picture when the unit to which it is attached is destroyed, unless it shows that destruction. In that case it began in the same
    /// frame.
    /// </summary>
    public void OnUnitDestroy(UnitManager? unitManager)
    {
        if (unitManager.Exists() && watchTarget.Exists() && watchTarget.IsChildOf(unitManager.Transform) && startFrame != Time.FrameCount) Hide();
    }

    protected override void Construct()
    {
        WorldObject.Name = nameof(HUDCameraManager);
        WorldObject.SetActive(false);
        Messenger<UnitManager>.AddListener(MessengerName.MSG_UnitDestroy, OnUnitDestroy);
    }

    protected override void Release()
    {
        Messenger<UnitManager>.RemoveListener(MessengerName.MSG_UnitDestroy, OnUnitDestroy);
        Engine.Destroy(picture);
    }

    Tween Fade(float alpha) => Tweens.To(() => canvasGroup.Alpha, value => canvasGroup.Alpha = value, alpha, uiAnimTime, canvasGroup);

    void SetActive(bool isActive)
    {
        WorldObject.SetActive(isActive);
        if (uiRoot.Exists()) uiRoot.WorldObject.SetActive(isActive);
    }
}
