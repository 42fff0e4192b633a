/*
 * Collects the player's profile and sends it twice: to VarnelMgr as a RoleInfo with its numbers as
 * text, then to VarnelBinding as an SDKRoleInfo. SubmitRoleInfo is the way in: it applies the time
 * limit and the login check, then starts Submit without waiting for it. Callers therefore learn
 * nothing about how a report ended.
 */
using System.Globalization;
using Zarn.GameFramework;
using Zarn.Varnel;

namespace Zarn;

/// <summary>Reports the player's level and resources to the account server and the store's SDK. Scripts call it.</summary>
public class RoleInfoMgr : MonoSingletonAC<RoleInfoMgr>
{
    const float SubmitInterval = 60;

    /// <summary>
    /// Starts one interval in the past, so that the first call gets through even at time 0: 0 -
    /// (-60) is 60, which is not below the limit.
    /// </summary>
    float lastSubmitTime = -SubmitInterval;

    /// <summary>Sends the report. Does nothing within a minute of the last call, even if nobody was logged in then.</summary>
    public void SubmitRoleInfo()
    {
        if (Time.Now - lastSubmitTime < SubmitInterval) return;
        lastSubmitTime = Time.Now;
        if (VarnelAccountMgr.IsLogin) Submit().Forget();
    }

    protected override void Construct()
    {
        (WorldObject.Name, WorldObject.Tag) = (typeof(RoleInfoMgr).FullName!, "DestroyWhenLogout");
        Engine.Keep(WorldObject);
    }

    protected override void Release() { }

    static async Task Submit()
    {
        var player = UserProfile.Inst;
        await VarnelMgr.Inst!.SubmitRoleInfo(new RoleInfo
        {
            RoleId = Identifys.UserId,
            PlayerId = TextOf(player.id),
            RoleName = player.UserAlias,
            ServerId = GameConfig.ServerId,
            Version = GameConfig.Version,
            ChannelId = GameConfig.ChannelId,
            CreateTime = TextOf(player.CreateAtTimestamp),
            RoleLevel = TextOf(player.Level),
            Balance = [new() { BalanceId = "gold", Balance = TextOf(player.Gold) }, new() { BalanceId = "diamond", Balance = TextOf(player.Diamond) }],
        });

        // The SDK's report comes second, so it is skipped when the first one throws as well as
        // when no account type is known.
        if (VarnelAccountMgr.LoginAccountType is not { } accountType) return;
        var role = new SDKRoleInfo
        {
            RoleId = Identifys.UserId,
            RoleName = player.UserAlias,
            RoleLevel = player.Level,
            ServerId = GameConfig.ServerId,
            CreateTime = player.CreateAtTimestamp,
            Ext = new() { ["gold"] = TextOf(player.Gold), ["diamond"] = TextOf(player.Diamond) },
        };
        if (GameConfig.ChannelId == "huawei")
            (role.SdkAccountId, role.SdkAccountKey) = (VarnelAccountMgr.GetSavedLoginCredential()?.AccountId, "unionId");
        VarnelBinding.SubmitExtraData(role, accountType).Forget();
    }

    /// <summary>
    /// Invariant, so that the text does not vary with the device's language.
    /// </summary>
    static string TextOf(long number) => number.ToString(CultureInfo.InvariantCulture);
}
