using Zarn;

/// <summary>Short tips over whatever the player looks at. The scripts draw them; without them nothing is shown.</summary>
public class TipsMgr : MonoSingletonAC<TipsMgr>
{
    public static readonly ScriptTable LuaTipsMgr = new("TipsMgr", "core.TipsMgr");

    public void Create(string txt, TipsType tipsType) => Show("Create", txt, tipsType);

    /// <summary>The same for the answer to a request.</summary>
    public void CreateByRpcResultProcesser(string txt, TipsType tipsType) => Show("CreateByRpcResultProcesser", txt, tipsType);

    protected override void Construct() => WorldObject.Name = nameof(TipsMgr);

    protected override void Release() { }

    static void Show(string function, string txt, TipsType tipsType)
    {
        if (LuaTipsMgr.Table == null) throw new LuaException("The scripts have no table \"TipsMgr\".");
        if (LuaTipsMgr.Has(function)) LuaTipsMgr.Tell(function, txt, tipsType);
    }
}
