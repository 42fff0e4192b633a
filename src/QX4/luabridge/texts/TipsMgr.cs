using Zarn;

/// <summary>Short tips over whatever the player looks at. The scripts draw them; without them nothing is shown.</summary>
public class TipsMgr : MonoSingletonAC<TipsMgr>
{
    public static readonly ScriptTable LuaTipsMgr = new("TipsMgr", "core.TipsMgr");

    public TipsMgrCreateMethod? CreateTips => LuaTipsMgr.Optional<TipsMgrCreateMethod>("Create");

    public TipsMgrCreateMethod? createByRpcResultProcesser => LuaTipsMgr.Optional<TipsMgrCreateMethod>("CreateByRpcResultProcesser");

    public void Create(string txt, TipsType tipsType) => CreateTips?.Invoke(LuaTipsMgr.Table!, txt, (int)tipsType);

    /// <summary>The same for the answer to a request.</summary>
    public void CreateByRpcResultProcesser(string txt, TipsType tipsType) => createByRpcResultProcesser?.Invoke(LuaTipsMgr.Table!, txt, (int)tipsType);

    protected override void Construct() => WorldObject.Name = nameof(TipsMgr);

    protected override void Release() { }
}
