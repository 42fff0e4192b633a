namespace Zarn;

/// <summary>All missiles share one pool, so each carries every model and shows the one of its weapon.</summary>
public class MissileModelManager : SceneBehaviour
{
    string? _currentMissileName;

    /// <summary>Named as the weapons are in the config table.</summary>
    [Stored] public WorldObject?[] MissileModels = new WorldObject?[7];

    public bool MissileModelVisible
    {
        set => Array.Find(MissileModels, model => model.Exists() && model.Name == _currentMissileName).OrNull()?.SetActive(value);
    }

    public void SetMissileModel(int weaponId)
    {
        _currentMissileName = CfgDataAdapter.GetWeaponId2Name(weaponId);
        foreach (var model in MissileModels)
            if (model.Exists())
                model.SetActive(model.Name == _currentMissileName);
    }
}
