using Zarn;
using Zarn.QX4;

namespace Nexo;

/// <summary>Starts battles, offline and in rooms. Both use the same code path.</summary>
public static partial class NexoHelper
{
    /// <param name="terrainName">Null takes any terrain that suits the mode.</param>
    /// <param name="groupProperties">Further properties of the battle, by <see cref="CloudMsgKey"/>.</param>
    public static void OfflineMode(GameMode gameMode, TerrainName? terrainName = null, Dictionary<byte, object?>? groupProperties = null)
    {
        if (RoomClient.IsConnected) RoomClient.Disconnect();
        groupProperties ??= [];
        RememberMode(gameMode, groupProperties);
        groupProperties[CloudMsgKey.GameMode] = (int)gameMode;
        groupProperties[CloudMsgKey.Terrain] = (byte)(terrainName ?? TerrainCfgData.GenerateRandomTerrain(gameMode));
        groupProperties[CloudMsgKey.WeatherId] = 0;

        GameRoomMgr.Inst.Rematch();
        RoomClient.IsOffline = true;
        var offlineData = new Dictionary<byte, object?> { [CloudMsgKey.GroupProperties] = groupProperties };
        RoomClient.CreateRoom(name: null, new RoomOptions { MaxPlayers = 1, Properties = { [NexoPluginServer.OfflineData] = offlineData } });
    }

    /// <summary>Closes the offline room, and cancels a battle that is about to start there.</summary>
    public static void LeaveOfflineMode() => RoomClient.IsOffline = false;

    /// <summary>Does nothing. Scripts can replace it.</summary>
    [PublicApi]
    public static void EnterVideoClipMode() { }

    /// <summary>Saves the mode, so that the player can be offered the same again.</summary>
    static void RememberMode(GameMode gameMode, Dictionary<byte, object?> groupProperties)
    {
        if (gameMode == GameMode.TUTORIAL) return;
        TempData.Inst.Put("LastEnterMode", gameMode.ToString());
        if (gameMode == GameMode.LABS_NAVAL_BATTLE) TempData.Inst.Put("LastNBMission", groupProperties.GetInt(CloudMsgKey.MissionId));
    }
}
