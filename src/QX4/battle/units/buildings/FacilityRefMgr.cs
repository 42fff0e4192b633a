using Zarn.QX4;

namespace Zarn;

/// <summary>The buildings in the terrain scene that can become battle units.</summary>
public class FacilityRefMgr : MonoSingleton<FacilityRefMgr>
{
    [Stored] public FacilityRef[] items = [];

    public FacilityRef? FindFacility(int id) => Array.Find(items, item => item.id == id);

    protected override void Construct() { }

    protected override void Release() { }

    /// <summary>Makes the buildings part of the terrain, in modes where they aren't units.</summary>
    protected override void OnStart()
    {
        if (GameModeHelper.IsBaseDefenseBattle(BattleContext.GameMode)) return;
        foreach (var item in items) item.obj.Layer = LayerMgr.Layer_Terrain;
    }
}
