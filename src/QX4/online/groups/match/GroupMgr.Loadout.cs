/*
 * Collects what the server must know of the player for a battle. The longer GetActorProperty
 * overload picks the planes for the mode, lets the other one build the table, and adds how the
 * player enters. On the way, CheckMissile settles which missile the mode allows and
 * UpdateWingPlanes adds the wingmen in campaigns. The last two are also used alone, when a waiting
 * member changes only planes or weapons.
 */
using Zarn.GameFramework;
using Zarn.QX4;
using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn;

// What the player brings into a group, and through the server into the battle.
public partial class GroupMgr
{
    /// <summary>The player's identity, planes and weapons for a battle. The names are <see cref="CloudMsgKey"/> numbers.</summary>
    public static Fields GetActorProperty(List<int> planeList, GameMode gameMode = GameMode.NULL, int roomLevel = 0)
    {
        // Settled once, because the id goes out twice: under MissileId and inside the Weapon text.
        // Both must name the same missile.
        var missile = CheckMissile(gameMode, ProfileAdapter.GetActiveWeapon(WeaponType.Missile, gameMode));
        var groundMissile = ProfileAdapter.GetActiveWeapon(WeaponType.MissileGr, gameMode);
        var cannon = ProfileAdapter.GetActiveWeapon(WeaponType.Cannon, gameMode);
        var decoy = ProfileAdapter.GetActiveWeapon(WeaponType.Decoy, gameMode);
        var property = new Fields();
        // Writes under the key's decimal text, so 7 would become "7", the form in which
        // GroupExtensions looks entries up. A second call with the same key overwrites the first.
        void Set(byte key, object? value) => property[GroupExtensions.NameOf(key)] = value;

        Set(CloudMsgKey.Url, ServerConfig.ServerAddress.Replace("index", "Nexo"));
        Set(CloudMsgKey.NexoServer, NexoServerCfg.GetServerAddress());
        Set(CloudMsgKey.PlaneIds, planeList);
        Set(CloudMsgKey.CoatIds, ProfileAdapter.GetActiveCoats(planeList));
        Set(CloudMsgKey.UserId, Identifys.UserId);
        Set(CloudMsgKey.NickName, ProfileProxyCache.UserProfile_UserAlias);
        Set(CloudMsgKey.UserAvatar, ProfileProxyCache.UserProfile_UserAvatar);
        Set(CloudMsgKey.MissileId, missile);
        Set(CloudMsgKey.MissileGrId, groundMissile);
        Set(CloudMsgKey.CannonId, cannon);
        Set(CloudMsgKey.DecoyId, decoy);
        Set(CloudMsgKey.CoatCollection, ProfileAdapter.GetCollectionScore());
        Set(CloudMsgKey.Platform, $"{GameConfig.Platform}");
        Set(CloudMsgKey.Channel, GameConfig.ChannelId);
        Set(CloudMsgKey.Region, $"{GameConfig.ServerRegion}");
        Set(CloudMsgKey.GameVersion, GameConfig.Version);
        Set(CloudMsgKey.CfgVersion, CfgUpdateMgr.BasicCfgVersionCode);
        // UpdateWingPlanes both writes its entries and returns the planes, so it must run before
        // the badges, technology and equipment below, which cover the wingmen too. Union drops
        // duplicates: planes 1, 2 and wing planes 2, 3 give 1, 2, 3. Outside campaigns the list is
        // just the player's own planes.
        var allPlanes = planeList.Union(UpdateWingPlanes(property, gameMode, roomLevel) ?? []).ToList();
        Set(CloudMsgKey.TeamId, ProfileProxyCache.TeamProfile_TeamId);
        // The team id is sent in either case, but name and avatar only for a team member;
        // otherwise their keys are absent.
        if (ProfileAdapter.IsPlayerInTeam)
        {
            Set(CloudMsgKey.TeamName, ProfileProxyCache.TeamProfile_TeamName);
            Set(CloudMsgKey.TeamAvatar, ProfileProxyCache.TeamProfile_TeamAvatar);
        }

        Set(CloudMsgKey.Weapon, ProfileAdapter.GetWeaponJson(missile, groundMissile, cannon, decoy));
        Set(CloudMsgKey.BadgeInfo, ProfileProxy.GetBadgesJson(allPlanes));
        Set(CloudMsgKey.Premium, ProfileProxy.GetPremiumJson());
        Set(CloudMsgKey.Technology, ProfileProxy.GetTechJson(allPlanes, (int)gameMode));
        Set(CloudMsgKey.Equipment, ProfileProxy.GetEquipmentJson(allPlanes, (int)gameMode));
        // Without a strategy the key is left out rather than sent as null.
        if (ProfileProxy.GetTeamStrategyJson() is { } strategy) Set(CloudMsgKey.Strategy, strategy);
        Set(CloudMsgKey.Level, ProfileProxyCache.UserProfile_Level);
        Set(CloudMsgKey.IsVip, ProfileAdapter.IsVip);
        Set(CloudMsgKey.Medal, ProfileAdapter.SeasonVSPoint);
        return property;
    }

    /// <summary>The player's battle data with the planes that he has chosen for the mode.</summary>
    /// <param name="playerEntry">1 for the quick match, 2 for the others.</param>
    public static Fields GetActorProperty(GameMode gameMode, int playerEntry, bool autoStart, int roomLevel = 0)
    {
        var property = GetActorProperty(ProfileAdapter.GetSelectPlaneList(gameMode, roomLevel), gameMode, roomLevel);
        // These three entries are added only here, so a table from the other overload says nothing
        // of entry, automatic start or mode.
        property[GroupExtensions.NameOf(CloudMsgKey.PlayEntry)] = playerEntry;
        property[GroupExtensions.NameOf(CloudMsgKey.GroupAutoStart)] = autoStart;
        property[GroupExtensions.NameOf(CloudMsgKey.GameMode)] = (int)gameMode;
        return property;
    }

    /// <summary>The missile for a mode. Campaigns have their own missile slot, whose missile can't be used in other modes.</summary>
    public static int CheckMissile(GameMode gameMode, int missileId)
    {
        // The campaign slot wins unless it is 0: with 40 in the slot and missileId 12 the result
        // is 40, with 0 it is 12.
        if (GameModeHelper.IsCampaignMode(gameMode))
            return ProfileAdapter.GetActiveWeapon(WeaponType.Campaign, gameMode) is var campaignMissile and not 0 ? campaignMissile : missileId;

        // In other modes a campaign missile is exchanged for the free one from the price table,
        // while any other missile is returned unchanged.
        return CfgDataCollection.GetWeaponAttrCfgData().IsCampaignWeapon(missileId)
            ? CfgDataCollection.GetWeaponPriceCfgData().GetFreeWeapon(WeaponType.Missile)
            : missileId;
    }

    /// <summary>Adds the wingmen's planes to the battle data and returns them; null outside campaigns, which alone have wingmen.</summary>
    public static List<int>? UpdateWingPlanes(Fields property, GameMode gameMode, int roomLevel)
    {
        // Returns before touching the table, so wing entries already in it stay. In a campaign
        // both entries are overwritten, which makes repeated calls on one table possible.
        if (!GameModeHelper.IsCampaignMode(gameMode)) return null;
        var planes = ProfileAdapter.GetWingPlaneList_Lua(gameMode, roomLevel);
        property[GroupExtensions.NameOf(CloudMsgKey.WingPlanes)] = planes;
        property[GroupExtensions.NameOf(CloudMsgKey.WingCoats)] = ProfileAdapter.GetActiveCoats(planes);
        return planes;
    }
}
