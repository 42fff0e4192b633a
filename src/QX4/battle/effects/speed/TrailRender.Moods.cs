/*
 * Turns flight messages into the opacity and the sideways swing with which OnLateUpdate draws the
 * line. Init calls Listen for the player's contrail, and the handlers only store statuses, targets
 * and times. OnLateUpdate then moves the values on by one frame, through Fade and, when it draws
 * the curved line, StepSwing. It returns before both while the contrail is hidden, so neither
 * advances then.
 */
namespace Zarn;

// how the player's contrails follow his flying
public partial class TrailRender
{
    /// <summary>How far rolls swing a contrail to the side.</summary>
    const float FullSwing = 3;

    // Thickness while speeding up, slowing down and at normal speed; seconds until it is reached.
    [Stored] public float maxTargetAlphaScale = 1.5f;
    /// <summary>
    /// The default of 0 lets the contrail vanish while the plane slows down.
    /// </summary>
    [Stored] public float minTargetAlphaScale;
    [Stored] public float normalTargetAlphaScale = 1;
    [Stored] public float toMaxSmoothTime = 1;
    [Stored] public float toMinSmoothTime = 2;

    SpeedStatus curSpeedStatus;
    float curAlphaScale = 1;
    float targetAlphaScale = 1;
    float alphaScaleVelocity;
    float alphaScaleSmoothTime = 1;

    TrailStatus aerobaticStatus = TrailStatus.AerobaticsEnd;
    float aerobaticEndingTime;
    float aerobaticEndingUsedTime;

    public enum TrailStatus
    {
        InAerobatics = 0,
        AerobaticsEnding = 1,
        AerobaticsEnd = 2,
    }

    public enum SpeedStatus
    {
        Normal = 0,
        SpeedUp = 1,
        SpeedDown = 2,
    }

    public void ChangeSpeedStatus(SpeedStatus newStatus)
    {
        // A message may repeat its status in each frame; without this return, each would reset
        // alphaScaleVelocity and hold the smoothing back. Normal keeps the smoothing time of the
        // status before it: with the defaults, 2 seconds after SpeedDown and 1 after SpeedUp.
        if (newStatus == curSpeedStatus) return;
        (curSpeedStatus, alphaScaleVelocity) = (newStatus, 0);
        (targetAlphaScale, alphaScaleSmoothTime) = newStatus switch
        {
            SpeedStatus.SpeedUp => (maxTargetAlphaScale, toMaxSmoothTime),
            SpeedStatus.SpeedDown => (minTargetAlphaScale, toMinSmoothTime),
            _ => (normalTargetAlphaScale, alphaScaleSmoothTime),
        };
    }

    void Fade()
    {
        curAlphaScale = Mathx.SmoothDamp(curAlphaScale, targetAlphaScale, ref alphaScaleVelocity, alphaScaleSmoothTime, Time.Delta);
        // The sine makes the factor flicker between 0.85 and 0.95, so a scale of 1 gives the
        // line's end an alpha of about 128 to 143.
        Paint(curAlphaScale * (0.9f + 0.05f * MathF.Sin(1000 * Time.Now)));
    }

    void Paint(float alphaScale)
    {
        lineRenderer!.StartColor = UIDataUtils.ConvertColor(200, 200, 200, 100 * alphaScale);
        lineRenderer.EndColor = UIDataUtils.ConvertColor(188, 188, 188, 150 * alphaScale);
    }

    /// <summary>
    /// Advances the ending by the frame's time, so a second call in a frame would shorten it.
    /// </summary>
    float StepSwing()
    {
        if (aerobaticStatus != TrailStatus.AerobaticsEnding) return aerobaticStatus == TrailStatus.InAerobatics ? FullSwing : 0;
        aerobaticEndingUsedTime += Time.Delta;
        // An ending time of 0 leaves here on the first step, before the division below.
        if (aerobaticEndingUsedTime >= aerobaticEndingTime)
        {
            aerobaticStatus = TrailStatus.AerobaticsEnd;
            return 0;
        }

        var left = 1 - aerobaticEndingUsedTime / aerobaticEndingTime;
        // The square lets the swing drop quickly and settle gently: halfway through the ending, 3
        // * 0.5 * 0.5 leaves 0.75.
        return FullSwing * left * left;
    }

    /// <summary>
    /// OnDestroyed undoes this through StopListening, so both lists must match. A disabled contrail
    /// goes on listening, which keeps its status current.
    /// </summary>
    void Listen()
    {
        Messenger.AddListener("InAdjustSpeed", OnAdjustSpeed);
        Messenger.AddListener("NormalSpeed", OnAdjustSpeed);
        Messenger.AddListener("InUpSpeed", OnUpSpeed);
        Messenger.AddListener("InDownSpeed", OnDownSpeed);
        Messenger<bool>.AddListener("ShowAutopilot", OnAutopilot);
        Messenger<int>.AddListener("StartAerobatic", OnStartAerobatic);
        Messenger<AerobaticType, float>.AddListener("EndingAerobatic", OnEndingAerobatic);
    }

    void StopListening()
    {
        Messenger.RemoveListener("InAdjustSpeed", OnAdjustSpeed);
        Messenger.RemoveListener("NormalSpeed", OnAdjustSpeed);
        Messenger.RemoveListener("InUpSpeed", OnUpSpeed);
        Messenger.RemoveListener("InDownSpeed", OnDownSpeed);
        Messenger<bool>.RemoveListener("ShowAutopilot", OnAutopilot);
        Messenger<int>.RemoveListener("StartAerobatic", OnStartAerobatic);
        Messenger<AerobaticType, float>.RemoveListener("EndingAerobatic", OnEndingAerobatic);
    }

    void OnAdjustSpeed() => ChangeSpeedStatus(SpeedStatus.Normal);

    void OnUpSpeed() => ChangeSpeedStatus(SpeedStatus.SpeedUp);

    void OnDownSpeed() => ChangeSpeedStatus(SpeedStatus.SpeedDown);

    void OnAutopilot(bool isOn) => isAutoPilot = isOn;

    void OnStartAerobatic(int type)
    {
        if ((AerobaticType)type is AerobaticType.RollLeft or AerobaticType.RollRight) aerobaticStatus = TrailStatus.InAerobatics;
    }

    void OnEndingAerobatic(AerobaticType type, float leftTime)
    {
        aerobaticStatus = TrailStatus.AerobaticsEnding;
        aerobaticEndingTime = leftTime;
        aerobaticEndingUsedTime = 0;
    }
}
