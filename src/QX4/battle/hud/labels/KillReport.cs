/*
 * Turns the messages about destroyed and damaged units into battle text while the component is
 * enabled. OnUnitDestroy looks up victim and killer, writes the feed line, and then fills at most
 * one label: DeathLabel if the player died, otherwise KillLabel if he was the killer. OnHit only
 * rewrites the second line of DeathLabel. The class keeps no state between messages; what is on
 * show lives in the feed and the labels.
 */
using Zarn.QX4;

namespace Zarn;

/// <summary>Describes each kill: with a line in the kill feed, a label for the player's own kills, and the cause of his own death.</summary>
public class KillReport : SceneBehaviour
{
    const float FadeInSeconds = 0.15f;
    const float FadeOutSeconds = 0.4f;
    const float KillSeconds = 1.8f;
    const float DeathSeconds = 3.2f;
    const float LeastMetresToTell = 100; // less would read as 0.0 km
    const float StartScale = 1.6f;

    [Stored] public FlowInfoManager Feed;
    [Stored] public InGameLabelItem KillLabel;
    [Stored] public InGameLabelItem DeathLabel;

    // Of names in the feed.
    [Stored] public Color OwnColor = Color.White;
    [Stored] public Color MateColor = Color.White;
    [Stored] public Color EnemyColor = Color.White;

    protected override void OnEnabled()
    {
        Messenger<UnitManager>.AddListener(MessengerName.MSG_UnitDestroy, OnUnitDestroy);
        Messenger<Dictionary<byte, object?>>.AddListener(MessengerName.MSG_UnitDecreaseHP, OnHit);
    }

    protected override void OnDisabled()
    {
        Messenger<UnitManager>.RemoveListener(MessengerName.MSG_UnitDestroy, OnUnitDestroy);
        Messenger<Dictionary<byte, object?>>.RemoveListener(MessengerName.MSG_UnitDecreaseHP, OnHit);
    }

    /// <summary>
    /// Sources without a case of their own, such as Unknown, fall through to the general word.
    /// </summary>
    static string CauseOf(DamageSource source) => LanguageManager.GetValue(source switch
    {
        DamageSource.Cannon or DamageSource.Tank => "HudCannon",
        DamageSource.Missile => "HudMissile",
        DamageSource.Laser => "HudLaser",
        DamageSource.RailGun => "HudRailGun",
        DamageSource.Terrain or DamageSource.Plane => "HudCrash",
        _ => "HudDestroyed",
    });

    static string CreditTo(BattleDisplayUnit killer) => LanguageManager.GetValue("HudShotDownBy", killer.NickName);

    void OnUnitDestroy(UnitManager unit)
    {
        // Units that a mode takes away still have hit points.
        if (unit.Action.OrNull() is not { HP: <= 0 } action || BattleContext.GetDisplayUnit(unit.HashCode) is not { } victim) return;
        // A unit whose last attacker is itself has no killer. The null gives an empty name in the
        // feed and makes ShowDeath report a crash.
        var killer = action.LastAttackHashCode == unit.HashCode ? null : BattleContext.GetDisplayUnit(action.LastAttackHashCode);
        var cause = CauseOf(action.LastDamageSource);
        // Without a killer the line would begin with the two separating spaces, which TrimStart
        // removes.
        Feed.ShowInfo($"{NameOf(killer)}  [{cause}]  {NameOf(victim)}".TrimStart());

        if (victim.IsMyself)
            ShowDeath(unit, killer, cause);
        else if (killer is { IsMyself: true })
            KillLabel.ShowText(FadeInSeconds, FadeOutSeconds, KillSeconds, LanguageManager.GetValue("HudDestroyed"), StartScale, victim.NickName);
    }

    void ShowDeath(UnitManager player, BattleDisplayUnit? killer, string cause)
    {
        var source = player.Action!.LastDamageSource;
        var isCrash = killer == null || source is DamageSource.Terrain or DamageSource.Plane;
        // After a collision the other pilot is only named, since he didn't shoot the player down.
        // In a crash this credit becomes the second line and the cause is dropped; otherwise it is
        // the headline above the cause.
        var credit = killer == null ? "" : source == DamageSource.Plane ? killer.NickName : CreditTo(killer);
        var (headline, detail) = isCrash ? (LanguageManager.GetValue("HudYouCrashed"), credit) : (credit, cause);
        // A null killer implies isCrash, so killer is set here. The distance is the one at the
        // time of this message, and is left out if the shooter's unit can't be found: 99 m adds
        // nothing, 100 m does.
        if (!isCrash && BattleContext.GetUnit(killer!.HashCode).OrNull() is { } shooter
            && Vector3.Distance(shooter.ViewRoot().Position, player.ViewRoot().Position) is >= LeastMetresToTell and var metres)
            detail += " · " + Figures.OfDistance(metres);

        DeathLabel.ShowText(FadeInSeconds, FadeOutSeconds, DeathSeconds, headline, StartScale, detail);
    }

    /// <summary>The player's crash is shown before the room has answered, and only the answer says who gets the kill.</summary>
    void OnHit(Dictionary<byte, object?> hit)
    {
        var isOwnCrash = HashCodeMgr.IsPlayer(hit.GetInt(CloudMsgKey.HashCode)) && hit.GetEnum(CloudMsgKey.DamageSource, DamageSource.Unknown) == DamageSource.Terrain;
        // Only the second line changes, so the label's running fade isn't restarted.
        if (isOwnCrash && BattleContext.GetDisplayUnit(hit.GetInt(CloudMsgKey.AttackerHashCode)) is { } killer) DeathLabel.SubHint = CreditTo(killer);
    }

    /// <summary>Rich text, in the colour of the unit's side.</summary>
    string NameOf(BattleDisplayUnit? unit)
    {
        if (unit == null) return "";
        var name = unit.IsMyself ? LanguageManager.GetValue("HudYou") : unit.NickName;
        Color32 color = unit.IsMyself ? OwnColor : unit.IsTeammate ? MateColor : EnemyColor;
        // Color32 has whole bytes, as X2 needs: 10 becomes 0A, which keeps the code at six digits.
        return $"<color=#{color.R:X2}{color.G:X2}{color.B:X2}>{name}</color>";
    }
}
