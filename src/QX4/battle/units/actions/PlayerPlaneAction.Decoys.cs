namespace Zarn;

/// <summary>The decoys of the player's plane.</summary>
public partial class PlayerPlaneAction
{
    float lastFireDecoyTime = LongAgo;

    public bool IsDecoyReady() => DecoyProperty is { } decoy && Time.Now - lastFireDecoyTime > decoy.ColdTime;

    /// <summary>Reload progress of decoys, from 0 after a salvo to 1 when the next one is ready.</summary>
    public float GetDecoyReloadProgress() => Progress(lastFireDecoyTime, DecoyProperty?.ColdTime ?? 0);

    /// <summary>Releases decoys if they are ready.</summary>
    public void OnDecoyFire()
    {
        if (!IsAlive || !IsDecoyReady()) return;
        var decoy = DecoyProperty!;
        DecoyFire_Base();
        lastFireDecoyTime = Time.Now;
        decoy.Count--;
        LastDecoyFireId++;
        if (SendsFireEvents) Game.CloudContainer.DecoyFire(FillFireEvent(DecoyFireParameters, decoy.Id, LastDecoyFireId));
        SkillTriggerMgr?.OnFireDecoy();
        DoConsumeWeapon(decoy.Id);
        if (decoy.Count < 1 && TakesWeaponsFromStock && !IsInTutorial && !CfgDataAdapter.IsFreeWeapon(decoy.Id)) SwitchDecoy();
    }
}
