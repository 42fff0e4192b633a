using System.Runtime.CompilerServices;

namespace Zarn.Varnel;

// The frame of every call to the account and payment server.
public partial class VarnelMgr
{
    /// <summary>
    /// Sends one request, logs its result without secrets, and hands a success to <paramref name="onSuccess"/>. A failed transport and an
    /// empty reply become results with a code, never null. The request starts at once, so it reads the account as it is now.
    /// </summary>
    static async Task<TResult> Call<TResult>(Func<Task<TResult?>> request, Action<TResult>? onSuccess = null, [CallerMemberName] string name = "")
        where TResult : ApiResult, new()
    {
        var result = await SafeExecute(request) ?? new TResult { Code = (int)VarnelErrorCode.DataProcessingError, Msg = "The server's reply is empty." };
        if (result.Successful) onSuccess?.Invoke(result);
        Log.Logger.Debug(name + " result: {@Result}", result);
        return result;
    }

    /// <summary>A call whose data changes the account. The change gets the login that the request belongs to; a success without data has none.</summary>
    static Task<TResult> Call<TResult, TData>(Func<Task<TResult?>> request, Action<int, TData> change, [CallerMemberName] string name = "")
        where TResult : DataResult<TData>, new() where TData : class
    {
        var login = VarnelAccountMgr.LoginIndex;
        return Call(request, result => { if (result.Data is { } data) change(login, data); }, name);
    }

    /// <summary>The server for an account type. Google and Facebook accounts use the fallback endpoint if there is one.</summary>
    UserServer GetUserServer(AccountType accountType) =>
        userServers.Count > 1 && accountType is AccountType.Google or AccountType.Facebook ? userServers[FallbackHost] : UserServer;

    string TextOf(Dictionary<string, string?>? extraData)
    {
        FillExtraData(ref extraData);
        return Json.From(extraData);
    }
}
