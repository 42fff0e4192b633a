/*
 * Determines how skilled an AI pilot is. GetAIBehaviourParam takes the row for the AI id, or, in
 * matched rooms, turns the match area and the players' mean medals into a level with OnlineLevel,
 * from which MakeAIBehaviourParam computes the probabilities.
 */
using Nexo;
using Zarn.QX4;

namespace Zarn;

public partial class AIPlaneEntity
{
    /// <summary>The pilot's row in the behaviour table. In room battles with matchmaking, the level depends on the players' strength instead.</summary>
    public static AIBehaviourParam GetAIBehaviourParam(AIPlaneAction planeAction)
    {
        var mode = BattleContext.GameMode;
        var isMatched = BattlefieldMgr.Exist && GameRoomMgr.Exist
            && GameModeHelper.IsOnlineMode(mode) && !GameModeHelper.IsTerritoryMode(mode) && !GameModeHelper.IsCampaignMode(mode);
        // An id without a row gets the default values of AIBehaviourParam.
        if (!isMatched) return CfgDataCollection.GetAiBehaviourParamCfgData().GetAIBehaviourParam(planeAction.AiID) ?? new AIBehaviourParam();

        var matchArea = GameRoomMgr.Inst.GameProperties.GetInt(CloudMsgKey.MatchArea);
        return MakeAIBehaviourParam(OnlineLevel(matchArea, CfgdataProxy.GetMedalArea((int)MathF.Ceiling(MeanPlayerMedal()))));
    }

    /// <summary>
    /// Match area 5 and medal area 6 give 2.5 + 0.75 = 3.25, rounded up to level 4. Medal areas up
    /// to 3 add nothing.
    /// </summary>
    public static int OnlineLevel(int matchArea, int medalArea) =>
        Math.Clamp((int)MathF.Ceiling(Math.Max(matchArea, 0) * 0.5f + Math.Max(medalArea - 3, 0) * 0.25f), 1, 10);

    /// <summary>
    /// The caps matter within levels 1 to 10: searching reaches 1 at level 5 and firing at level 8,
    /// while decoys and dodging only reach 0.52 at level 10.
    /// </summary>
    public static AIBehaviourParam MakeAIBehaviourParam(int level) => new()
    {
        behaviourLevel = level,
        searchTargetSucProb = MathF.Min(0.12f * level + 0.4f, 1),
        releaseDecoyProb = MathF.Min(0.05f * level + 0.02f, 1),
        dodgeMissileProb = MathF.Min(0.05f * level + 0.02f, 1),
        doubleMissileProb = MathF.Max(0.07f * level, 0),
        fireMissileProb = MathF.Min(0.09f * level + 0.3f, 1),
    };

    /// <summary>The mean medal count of the room's human players.</summary>
    static float MeanPlayerMedal() =>
        BattlefieldMgr.Inst.AllPlayers.Where(player => !UnitActorNrMgr.IsVirtual(player.ActorNr)).Select(player => (float)player.Medal).DefaultIfEmpty().Average();
}
