namespace Zarn;

/// <summary>Shows the model of a missile. All missiles share one pool, so each contains all models.</summary>
public class MissileModelManager : SceneBehaviour
{
    string? currentMissileName;

    /// <summary>The models, named like the weapons in the config table.</summary>
    [Stored] public WorldObject?[] MissileModels = new WorldObject?[7];

    [PublicApi]
    public bool MissileModelVisible
    {
        set => Array.Find(MissileModels, model => model.Exists() && model.Name == currentMissileName).OrNull()?.SetActive(value);
    }

    public void SetMissileModel(int weaponId)
    {
        currentMissileName = CfgDataAdapter.GetWeaponId2Name(weaponId);
        foreach (var model in MissileModels)
            if (model.Exists())
                model.SetActive(model.Name == currentMissileName);
    }
}
