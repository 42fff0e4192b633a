using Zarn.QX4;

namespace Zarn;

/// <summary>The player's cannon. It fires while its button is pressed, heats up, and has to cool down completely after overheating.</summary>
public partial class PlayerPlaneAction
{
    /// <summary>Seconds of fire until it overheats.</summary>
    float cannonLeftTime;

    float lastCannonLaunchTime = LongAgo;
    float coolingStartTime;
    bool isCannonButtonHoldOn;

    /// <summary>True if the last frame found the button held with firing time left.</summary>
    bool cannonFire;

    bool isCannonFireLeft = true;

    /// <summary>The number of shots in the running burst.</summary>
    int consumeCannonAmount;

    /// <summary>The room has heard of the burst's start, but not yet of its end.</summary>
    bool isBurstOpen;

    public bool IsCannonFiring => isCannonButtonHoldOn && cannonLeftTime > 0;

    /// <summary>True if the cannon has overheated and can't fire.</summary>
    public bool IsCannonCooling { get; private set; }

    /// <summary>Progress of cooling down, from 0 after overheating to 1 when it can fire again.</summary>
    public float CannonCoolingProgress => IsCannonCooling ? Progress(coolingStartTime, CannonProperty?.ColdTime ?? 0) : 1;

    /// <summary>The cannon's heat, from 0 to 1. It stays 1 while the cannon cools down.</summary>
    public float GetCannonProgress() => CannonProperty is { HotTime: > 0 } cannon ? Mathx.Clamp01(1 - cannonLeftTime / cannon.HotTime) : 0;

    /// <summary>Starts or ends a burst. Ignored while the cannon is overheated.</summary>
    public void CannonPress(bool pressed)
    {
        if (!IsAlive) return;
        if (!pressed)
        {
            ReleaseCannon();
        }
        else if (cannonLeftTime > 0 && !cannonFire)
        {
            consumeCannonAmount = 0;
            isCannonButtonHoldOn = true;
            isBurstOpen = true;
            LastCannonFireId++;
            SendCannonEvent(isPressed: true);
        }
    }

    /// <summary>Reports the end of a burst to the room, once for each burst.</summary>
    public void SendFinishCannonFireEvent()
    {
        if (!isBurstOpen) return;
        isBurstOpen = false;
        SendCannonEvent(isPressed: false);
    }

    /// <summary>Called when the cannon has cooled down. If its button is still pressed, the next burst begins.</summary>
    public void CannonColingCompleted()
    {
        ResetCannonHeat();
        if (isCannonButtonHoldOn) CannonPress(true);
    }

    void ResetCannonHeat()
    {
        CancelCalls(nameof(CannonColingCompleted));
        (IsCannonCooling, cannonLeftTime) = (false, CannonProperty?.HotTime ?? 0);
    }

    void ReleaseCannon()
    {
        SendFinishCannonFireEvent();
        isCannonButtonHoldOn = false;
    }

    void CannonFire()
    {
        if (CannonProperty is not { } cannon) return;
        cannonFire = IsCannonFiring;
        if (cannonFire)
        {
            cannonLeftTime -= Time.Delta;
            if (Time.Now - lastCannonLaunchTime > cannon.SparkInterval) FireShot(cannon);
        }
        else if (cannonLeftTime <= 0 && !IsCannonCooling)
        {
            SendFinishCannonFireEvent();
            (IsCannonCooling, coolingStartTime) = (true, Time.Now);
            CallLater(nameof(CannonColingCompleted), cannon.ColdTime);
        }

        keeper.SwithGunFire(IsCannonFiring);
    }

    void RecoverCannonLeftTime()
    {
        if (CannonProperty is { } cannon && !IsCannonFiring && cannonLeftTime > 0) cannonLeftTime = MathF.Min(cannonLeftTime + Time.Delta, cannon.HotTime);
    }

    void FireShot(CannonProperty cannon)
    {
        lastCannonLaunchTime = Time.Now;
        var muzzle = NextMuzzle();
        CannonFire_Base(UnitManager, cannon, muzzle.Position, muzzle.Rotation, LastCannonFireId, isLocal: true);
        SkillTriggerMgr?.OnFireCannon();
        Messenger<int>.Broadcast("PlayerFireCannon", cannon.Id, MessengerMode.DontRequireListener);
        DoConsumeWeapon(cannon.Id);
        consumeCannonAmount++;

        if (IsInTutorial || CfgDataAdapter.IsFreeWeapon(cannon.Id) || --cannon.Count >= 1) return;
        SendFinishCannonFireEvent();
        cannonLeftTime = 0;
        if (TakesWeaponsFromStock) SwitchCannon();
    }

    /// <summary>The muzzle for the next shot. The two take turns.</summary>
    Transform NextMuzzle()
    {
        var muzzle = isCannonFireLeft ? keeper.CannonGun : keeper.CannonGun2;
        isCannonFireLeft = !isCannonFireLeft || !keeper.CannonGun2.Exists();
        return muzzle.OrNull() ?? Transform;
    }

    void SendCannonEvent(bool isPressed)
    {
        if (!SendsFireEvents) return;
        var message = FillFireEvent(CannonFireParameters, CannonProperty?.Id ?? 0, LastCannonFireId);
        message.Put(CloudMsgKey.IsCannonPressed, isPressed);
        message.Put(CloudMsgKey.CannonLeftTime, cannonLeftTime);
        message.Put(CloudMsgKey.CannonConsumeCount, consumeCannonAmount);
        Game.CloudContainer.CannonFire(message);
    }
}
