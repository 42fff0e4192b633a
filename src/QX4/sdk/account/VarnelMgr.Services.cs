using Newtonsoft.Json;

namespace Zarn.Varnel;

// Game roles, links to other games, and the services of WeChat mini-games.
public partial class VarnelMgr
{
    /// <summary>Reports the role with which the player plays.</summary>
    public Task<ApiResult> SubmitRoleInfo(RoleInfo roleInfo) =>
        Call(() => UserServer.SubmitRoleInfoAsync(AppId, VarnelAccountMgr.Session, JsonConvert.SerializeObject(roleInfo, SerializerSettings), invokeOption));

    /// <summary>Requests the deletion of all data of a role. It can be cancelled for a while.</summary>
    public Task<ApiResult> DeleteRoleData(string? roleId) =>
        Call(() => UserServer.DeleteRoleDataAsync(AppId, VarnelAccountMgr.Session, roleId, invokeOption));

    /// <summary>Cancels <see cref="DeleteRoleData"/>.</summary>
    public Task<ApiResult> CancelDeleteRoleData(string? roleId) =>
        Call(() => UserServer.CancelDeleteRoleDataAsync(AppId, VarnelAccountMgr.Session, roleId, invokeOption));

    /// <inheritdoc cref="DeleteRoleData"/>
    [PublicApi]
    public void DeleteRoleDataWithCallback(string? roleId, Action<ApiResult>? callback) => CallBack(DeleteRoleData(roleId), callback).Forget();

    /// <inheritdoc cref="CancelDeleteRoleData"/>
    [PublicApi]
    public void CancelDeleteRoleDataWithCallback(string? roleId, Action<ApiResult>? callback) => CallBack(CancelDeleteRoleData(roleId), callback).Forget();

    /// <summary>The calling code of the player's country; "86" if the server doesn't report it.</summary>
    public Task<string?> GetCountryCallingCode() => SafeExecute(
        async () =>
        {
            var code = await UserServer.GetCountryCallingCodeAsync(AppId, invokeOption);
            Log.Logger.Debug("GetCountryCallingCode result: {Code}", code);
            return code;
        }, "86");

    /// <summary>The web address of another game; null if it has none or the server doesn't answer.</summary>
    public Task<string?> GetGameUrl(string? game, string? channelId) => SafeExecute(
        async () =>
        {
            var url = await UserServer.GetGameUrlAsync(AppId, game, channelId, null);
            Log.Logger.Debug("GetGameUrl result: {url}", url);
            return url;
        }, null);

    /// <summary>Decrypts data that WeChat passed to the mini program.</summary>
    [PublicApi]
    public Task<ApiStringResult> DecryptWXMiniData(string? encryptedData, string? iv) =>
        Call(() => UserServer.DecryptWXMiniDataAsync(AppId, VarnelAccountMgr.Session, encryptedData, iv, invokeOption));

    [PublicApi]
    public Task<ApiStringResult> GetWechatMiniOpenId() => Call(() => UserServer.GetWechatMiniOpenIdAsync(AppId, VarnelAccountMgr.Session, invokeOption));

    /// <summary>Has a text that a player wrote reviewed. It needs no login.</summary>
    [PublicApi]
    public Task<ApiStringResult> WechatContentReview(string? roleId, string? content, int scene, string? title, string? nickName, string? signature) =>
        Call(() => UserServer.WechatContentReviewAsync(AppId, roleId, content, scene, title, nickName, signature, invokeOption));

    [PublicApi]
    public Task<ApiStringResult> GetWechatMiniUrlScheme(string? appName) => Call(() => UserServer.GetWechatMiniUrlSchemeAsync(appName, null));

    static async Task CallBack(Task<ApiResult> call, Action<ApiResult>? callback)
    {
        var result = await call;
        callback?.Invoke(result);
    }
}
