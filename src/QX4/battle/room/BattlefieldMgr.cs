using Zarn;

namespace Nexo;

/// <summary>The battle scene: there is one while a battle runs.</summary>
public partial class BattlefieldMgr : MonoSingleton<BattlefieldMgr>
{
    protected override void Construct() { }

    protected override void Release() { }
}
