using Nexo;
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>What pilots do for the sake of a campaign: protect, attack, and obey their leader.</summary>
public class CampaignPilotTests : AiFixture
{
    const int Wingman = 26101;
    const int Drone = 25001;

    /// <summary>As the master client, who flies the AI planes, in a room without a server.</summary>
    void EnterCampaign(GameMode mode)
    {
        BattleContext.GameMode = mode;
        LunoEnvManager.Inst.Init();
        new WorldObject().AddComponent<NexoPlugin>().WorldObject.AddComponent<NexoPluginServer>();
        GameRoomMgr.Inst.CanLoadBattlefield = false;
        RoomClient.IsOffline = true;
        RoomClient.CreateRoom(name: null, new RoomOptions());
    }

    [Theory]
    [InlineData(WingmanOrders.Attack, 0)]
    [InlineData(WingmanOrders.Cover, 1)]
    [InlineData(WingmanOrders.Gather, 2)]
    public void AWingmanObeysEachOrderAndAnswers(int order, int goal)
    {
        EnterCampaign(GameMode.NEXO_AirIntercept);
        LunoEnvManager.Inst.Env.Run("TextManager = { ShowCommandInfo = function(_, name, command) Answer = name .. command end }");
        new WorldObject().AddComponent<TextManager>();
        var player = BuildPlayer();
        BattleContext.SetPlayer(player.WorldObject, 101);
        var (leader, wingman) = (player.UnitManager!, Pilot(Start + new Vector3(-3000, 0, 2000), Camp.Blue, heading: 180, Wingman, leader: Me));
        var (locked, hunter, own) = (Dummy(new Vector3(0, 0, 1500), Camp.Red), Dummy(new Vector3(0, 0, -2000), Camp.Red), Dummy(new Vector3(-4000, 0, 2000), Camp.Red));
        player.PlayerPlaneAction!.LockAirTargets.Add(locked);
        hunter.GetAIPlaneEntity()!.SetAttackTarget(leader);
        wingman.SetAttackTarget(own);

        WingmanOrders.Give(order);
        var place = new[] { locked, hunter, leader }[goal].Transform;
        Assert.True(Within(25, () => Vector3.Distance(wingman.AITrans.Position, place.Position) < 1100));
        Assert.Equal(wingman.Unit.NickName + WingmanOrders.Acknowledged, LunoEnvManager.Inst.Env.Get<string>("Answer"));
    }
}
