using Zarn;
using Zarn.QX4;

namespace Nexo;

/// <summary>The room's battle, from its loading to its end.</summary>
public partial class GameRoomMgr : MonoSingletonAC<GameRoomMgr>
{
    public GameMode GameMode;

    /// <summary>The local player's.</summary>
    public Camp MyCamp { get; set; }

    public bool IsOnlineGame() => GameModeHelper.IsOnlineMode(GameMode);

    protected override void Construct() => Engine.Keep(WorldObject);

    protected override void Release() { }
}
