using Zarn.QX4;

namespace Zarn;

/// <summary>Base of a unit's behaviour, with hit points, lives and the last attackers.</summary>
[ExecutionOrder(StepOrder.Unit)]
public abstract class UnitActionBase : SceneBehaviour
{
    static readonly ScriptTable battleStatus = new("BattleStatusMgr");

    /// <summary>Remaining lives.</summary>
    public int LifeCount;

    /// <summary>Number of deaths.</summary>
    public int DieCount;

    public int GodMode;

    int[]? activePassiveStrategy;
    int[]? activePremium;
    int lastPercent = 100;

    public UnitManager UnitManager { get; private set; }

    public UnitHierarchyKeeper? Keeper { get; private set; }

    /// <summary>The unit's attributes; null before it is built.</summary>
    public UnitProperty? UnitProperty { get; protected set; }

    /// <summary>Current hit points, which can be negative after the last hit.</summary>
    public float HP { get; protected set; }

    public int LastAttackHashCode { get; private set; }

    public DamageSource LastDamageSource { get; private set; }

    public bool IsVip { get; private set; }

    /// <summary>Real seconds until the unit is revived. Reading it advances the time, so read it once a frame.</summary>
    public float ReviveLeftTime { get => field -= Time.UnscaledDelta; set; }

    public bool IsAlive => HP > 0 && (Keeper.Exists() ? Keeper.RootObj : WorldObject).OrNull() is { ActiveInScene: true };

    /// <summary>Maximum hit points.</summary>
    public float OriginalHp => UnitProperty?.HP ?? 0;

    /// <summary>True if damage is displayed above the unit, which is only the case for the main units of a campaign.</summary>
    public bool NeedDamageText => BattleContext.GameMode switch
    {
        GameMode.NEXO_ESCORTAIRBUS => UnitManager.UnitType == UnitType.Airbus,
        GameMode.NEXO_AirIntercept => UnitManager.IsSpaceElevator() || UnitManager.IsDroneCarrierEngine(),
        _ => false,
    };

    /// <summary>The unit that this one attacks, for the orders to wingmen. Only AI planes and vehicles have one, not stationary batteries.</summary>
    public virtual UnitManager? CurrentTarget => null;

    [PublicApi] public AIPlaneAction? IsAIPlaneAction => this as AIPlaneAction;

    [PublicApi] public UnitHierarchyKeeper? HierarchyKeeper => Keeper;

    /// <summary>The share of remaining hit points. It is at least 0.01 while the unit lives.</summary>
    public float GetHpProgress() => UnitProperty == null ? 1 : MathF.Max(Mathx.Clamp01(HP / OriginalHp), HP > 0 ? 0.01f : 0);

    public Vector3 GetPosition() => Transform.Position;

    [PublicApi]
    public bool IsPassiveStrategyActive(int id) => activePassiveStrategy?.Contains(id) ?? false;

    [PublicApi]
    public bool IsPremiumActive(int id) => activePremium?.Contains(id) ?? false;

    public virtual void InitUnitAction(UnitManager unitManager, Dictionary<byte, object?> unitData)
    {
        (UnitManager, Keeper) = (unitManager, unitManager.Keeper);
        UpdateUnitData(unitData);
    }

    /// <exception cref="KeyNotFoundException">The table lacks the hit points; nothing has changed.</exception>
    public virtual void UpdateUnitData(Dictionary<byte, object?> unitData)
    {
        if (!unitData.ContainsKey(CloudMsgKey.HP)) throw new KeyNotFoundException($"Unit data without {nameof(CloudMsgKey.HP)}.");
        HP = unitData.GetFloat(CloudMsgKey.HP);
        LifeCount = unitData.GetInt(CloudMsgKey.LifeCount, 1);
        DieCount = unitData.GetInt(CloudMsgKey.DieCount);
        GodMode = unitData.GetInt(CloudMsgKey.GodMode);
        activePassiveStrategy = unitData.SafeGet<int[]>(CloudMsgKey.Strategy);
        activePremium = unitData.SafeGet<int[]>(CloudMsgKey.Premium);
        IsVip = unitData.SafeGet<bool>(CloudMsgKey.IsVip);
        if (unitData.ContainsKey(CloudMsgKey.AttackerHashCode))
        {
            LastAttackHashCode = unitData.GetInt(CloudMsgKey.AttackerHashCode);
            LastDamageSource = unitData.GetEnum(CloudMsgKey.DamageSource, DamageSource.Unknown);
        }

        if (unitData.ContainsKey(CloudMsgKey.ReviveTime)) ReviveLeftTime = unitData.GetInt(CloudMsgKey.ReviveTime) / 1000f;
        if (UnitProperty != null) OnApplyDamage();
    }

    public virtual void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        UnitProperty = unitData.Get<UnitProperty>(CloudMsgKey.UnitProperty);
        if (UnitManager.IsCurrentPlayer) FightOperateController.Inst.SetPlayer(WorldObject);
        HP = unitData.GetFloat(CloudMsgKey.HP, HP);
        LifeCount = unitData.GetInt(CloudMsgKey.LifeCount, LifeCount);
        Messenger<UnitManager>.Broadcast(MessengerName.MSG_UnitInit, UnitManager, MessengerMode.DontRequireListener);
    }

    public virtual void DestroyUnit()
    {
        Messenger<int, int>.Broadcast("ApplyResult", LastAttackHashCode, UnitManager.HashCode, MessengerMode.DontRequireListener);
        Messenger<int, int>.Broadcast("ApplyResultFinished", LastAttackHashCode, UnitManager.HashCode, MessengerMode.DontRequireListener);
        Messenger<UnitManager>.Broadcast(MessengerName.MSG_UnitDestroy, UnitManager, MessengerMode.DontRequireListener);
    }

    /// <summary>Reduces the hit points. The unit doesn't die here: the room or, offline, the attacker handles that.</summary>
    /// <param name="damageReduce">The damage that the unit's protection has spared it.</param>
    public virtual void ApplyDamage(int attackerHashCode, float damage, DamageSource damageSource, out float damageReduce)
    {
        damageReduce = 0;
        if (HP <= 0) return;
        if (UnitManager.IsMyself)
        {
            if (BattleContext.IsOfflineMode) battleStatus.Tell("CalcTotalLostHp", HP, damage);
            if (damageSource == DamageSource.Missile)
                Messenger<float, float>.Broadcast(MessengerName.MSG_UpdateArmorIngame, HP, damage, MessengerMode.DontRequireListener);
        }

        HP -= damage;
        (LastAttackHashCode, LastDamageSource) = (attackerHashCode, damageSource);
        Messenger<int, int>.Broadcast(MessengerName.MSG_ApplyDamage, UnitManager.HashCode, attackerHashCode, MessengerMode.DontRequireListener);
    }

    /// <summary>Removes all hit points and one life before the room has confirmed the crash.</summary>
    public void Crash(int attackerHashCode)
    {
        LastAttackHashCode = attackerHashCode;
        LastDamageSource = DamageSource.Terrain;
        HP = 0;
        LifeCount--;
    }

    /// <summary>Displays the lost share of a drone carrier's engine in percent.</summary>
    public virtual void OnApplyDamage()
    {
        if (!UnitManager.IsDroneCarrierEngine()) return;
        var percent = (int)(HP / OriginalHp * 100);
        if (percent < lastPercent)
            Messenger<UnitManager, string>.Broadcast(
                MessengerName.ShowDamageText, UnitManager, $"-{lastPercent - percent}%", MessengerMode.DontRequireListener);

        lastPercent = percent;
    }
}
