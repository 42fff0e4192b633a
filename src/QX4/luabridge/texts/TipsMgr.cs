using Zarn;

/// <summary>Short messages (toasts) over any page. The scripts display them; without scripts nothing is shown.</summary>
public class TipsMgr : MonoSingletonAC<TipsMgr>
{
    static readonly ScriptTable luaTipsMgr = new("TipsMgr", "core.TipsMgr");

    [PublicApi] public static LuaTable? LuaTipsMgr => luaTipsMgr.Table;

    public TipsMgrCreateMethod? CreateTips => luaTipsMgr.Optional<TipsMgrCreateMethod>("Create");

    public TipsMgrCreateMethod? createByRpcResultProcesser => luaTipsMgr.Optional<TipsMgrCreateMethod>("CreateByRpcResultProcesser");

    public void Create(string txt, TipsType tipsType) => CreateTips?.Invoke(luaTipsMgr.Table!, txt, (int)tipsType);

    /// <summary>Shows the result of a request as a short message.</summary>
    public void CreateByRpcResultProcesser(string txt, TipsType tipsType) => createByRpcResultProcesser?.Invoke(luaTipsMgr.Table!, txt, (int)tipsType);

    protected override void Construct() => WorldObject.Name = nameof(TipsMgr);

    protected override void Release() { }
}
