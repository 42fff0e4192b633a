namespace Zarn;

/// <summary>Shows destroyed parts of the drone carrier: engines and core stay as burnt-out wrecks instead of disappearing with their units.</summary>
public class CarrierDamage : SceneBehaviour
{
    /// <summary>The model's nodes that belong to units.</summary>
    [Stored] public Transform[] Parts = [];

    /// <summary>The material of burnt-out parts.</summary>
    [Stored] public Material Burnt;

    /// <summary>The template of the fire at each destroyed part. Its forward axis points away from the ship.</summary>
    [Stored] public WorldObject Fire;

    protected override void OnCreated() => Messenger<UnitManager>.AddListener(MessengerName.MSG_UnitDestroy, OnUnitDestroy);

    protected override void OnDestroyed() => Messenger<UnitManager>.RemoveListener(MessengerName.MSG_UnitDestroy, OnUnitDestroy);

    void OnUnitDestroy(UnitManager unit)
    {
        foreach (var part in Parts)
            if (part.Exists() && part.Parent == unit.Transform)
                BurnOut(part);
    }

    void BurnOut(Transform part)
    {
        part.SetParent(part.Parent!.Parent); // or it would be destroyed with its unit
        AppearanceControl.ActiveEngineInMenu(part, active: false);
        Coats.Wear(part.WorldObject, Burnt);
        foreach (var collider in part.WorldObject.GetComponentsInChildren<Collider>()) collider.Enabled = false;
        AppearanceControl.Equip(Fire, part);
        UnitsAudioHelper.PlayClip("BombExplosion", part.Position);
    }
}
