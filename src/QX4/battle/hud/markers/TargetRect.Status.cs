/*
 * Fills the parts of a marker that depend on the mode or on the player behind the unit.
 * RefreshTarget calls BindStatus for a new unit, which resets these parts and looks up the
 * player's agent. While the marker is visible, IsVisible calls UpdateStatus each time to refresh
 * rank, flag, connection and pilot from that agent and the unit. Damage texts come separately, as
 * messages that OnShowDamageText filters by unit.
 */
using Nexo;
using Zarn.QX4;

namespace Zarn;

/// <summary>Information that only some modes show: score, rank, a carried flag, the connection, an injured pilot, and damage.</summary>
public partial class TargetRect
{
    [Stored] public WorldObject ScoreBoxObj;
    [Stored] public Text ScoreText;
    [Stored] public WorldObject RankObj;
    [Stored] public Text RankText;
    [Stored] public Image Wifi;
    [Stored] public Image? PilotHurtIcon;

    [Stored] public Text? damageText;
    [Stored] public float damageShowTime = 0.25f;
    [Stored] public float damageKeepTime = 1;
    [Stored] public float damageHideTime = 0.25f;

    /// <summary>Distance in canvas units by which the damage text rises.</summary>
    [Stored] public float damageOffsetY = 50;

    [Stored] public float damageInitScale = 1.5f;

    PlayerAgent? playerAgent;
    bool hasPeak;
    float peakDuration;
    /// <summary>
    /// The rank now in RankText. Null after binding, so the first known rank is always written.
    /// </summary>
    int? shownRank;
    Sequence? damageAnimSeq;

    public bool IsPilotHurtIconVisible
    {
        get => PilotHurtIcon.Exists() && PilotHurtIcon.WorldObject.ActiveSelf;
        set => PilotHurtIcon.OrNull()?.WorldObject.SetActive(value);
    }

    /// <summary>Updates the network icon: grey for an inactive player, yellow for a slow connection, otherwise hidden.</summary>
    public void UpdateNetworkState()
    {
        // Null for units without a network player. Once the game is closed, neither branch runs
        // and the icon stays as it is. UpdatePeak stands before the ping test because its timer
        // must also run while the ping is high.
        if (!playerAgent.Exists())
            Wifi.Enabled = false;
        else if (!GameRoomMgr.Inst.GameClosed)
            Wifi.ShowSprite(playerAgent.IsInactive ? "Wifi_Gray" : UpdatePeak(playerAgent) || RoomClient.Ping > NetworkDisplayParams.WorsePing ? "Wifi_Yellow" : null);
    }

    static bool IsPilotHurt(UnitManager unit) =>
        unit.Action is PlaneActionBase plane && PilotMgr.Exist
        && PilotMgr.Inst.GetPilotMemberByPlaneId(unit.HashCode, plane.PlaneId) is { } pilot
        && PilotMgr.Inst.GetRuntimePilotStatus(unit.HashCode, pilot.Id) is { IsInjured: true };

    void BindStatus(UnitManager unit)
    {
        var score = BattleContext.GameMode == GameMode.LEVEL_RACE_X2 && unit.Action is AIPlaneAction plane ? plane.BindScore : 0;
        ScoreBoxObj.SetActive(score > 0);
        ScoreText.text = Figures.Of(score);
        RankObj.SetActive(BattleContext.GameMode is GameMode.NEXO_ACT_SC or GameMode.NEXO_ACT_MELEE);
        (RankText.text, shownRank) = ("", null);
        // Must run before the styles are applied, since they set the icons of buildings and
        // vehicles.
        SetIcon(null, null);
        if (damageText.Exists()) (damageText.Enabled, damageText.text) = (unit.Action.OrNull()?.NeedDamageText == true, "");

        var isOnline = GameRoomMgr.Exist && GameRoomMgr.Inst.IsOnlineGame() && BattlefieldMgr.Exist;
        playerAgent = isOnline ? BattlefieldMgr.Inst.GetUnit(unit.HashCode) as PlayerAgent : null;
        (hasPeak, Wifi.Enabled) = (false, false);
    }

    void UpdateStatus(UnitManager unit)
    {
        // Only planes get or lose the flag icon here. For other types, hiding WhatBg would remove
        // the icon that their style has set.
        if (unit.UnitType == UnitType.Plane)
        {
            if (RankObj.ActiveSelf && playerAgent.Exists() && shownRank != playerAgent.Rank) RankText.text = $"#{shownRank = playerAgent.Rank}";

            // A carrier has the other side's flag.
            if (unit.CaptureFlag) SetIcon("Icon_Flag", HudSprites.BadgeOf(!BattleContext.IsPlayerTeamate(unit.Camp)));
            else WhatBg.WorldObject.SetActive(false);
        }

        UpdateNetworkState();
        IsPilotHurtIconVisible = IsPilotHurt(unit);
    }

    /// <summary>A lag peak shows for a few seconds, however short it was.</summary>
    bool UpdatePeak(PlayerAgent agent)
    {
        // Counts from the frame after the peak began. Until PeakFlagDuration has passed, the agent
        // isn't asked. After that it is asked each time, so a longer lag ends with the first
        // reading without one.
        peakDuration = hasPeak ? peakDuration + Time.Delta : 0;
        if (!hasPeak || peakDuration > NetworkDisplayParams.PeakFlagDuration) hasPeak = agent.IsExtrapolation;
        return hasPeak;
    }

    void OnShowDamageText(UnitManager unit, string text)
    {
        // The message reaches the markers of all units, and those switched off remain subscribed
        // too.
        if (unit != UnitManager || !IsOn || !damageText.Exists()) return;
        damageText.text = text;
        (damageAnimSeq ??= BuildDamageAnimation(damageText)).Restart();
    }

    Sequence BuildDamageAnimation(Text label)
    {
        // Built once and then restarted, so the target height is computed from the label's resting
        // place. Computing it again during the animation would add the rise twice. With the
        // default times a run lasts 0.25 + 1 + 0.25 = 1.5 seconds.
        var place = label.RectTransform;
        return Tweens.Sequence()
            .AppendCallback(() => (label.Color, place.LocalScale) = (label.Color with { A = 0 }, new Vector3(damageInitScale)))
            .Append(label.TweenAlpha(1, damageShowTime))
            .Join(place.TweenAnchoredPosition(Axis.Y, place.AnchoredPosition.Y + damageOffsetY, damageShowTime))
            .Join(place.TweenScale(1, damageShowTime))
            .AppendInterval(damageKeepTime)
            .Append(label.TweenAlpha(0, damageHideTime))
            .SetTarget(this)
            .Keep();
    }
}
