using System.Net.Sockets;

namespace Zarn.Varnel;

// The guards around every server call.
public partial class VarnelMgr
{
    /// <summary>Turns a failure of the transport into a result with its code. Other exceptions pass, such as that of an unreadable reply.</summary>
    internal static async Task<TResult?> SafeExecute<TResult>(Func<Task<TResult?>> func) where TResult : ApiResult, new()
    {
        ArgumentNullException.ThrowIfNull(func);
        try
        {
            return await func();
        }
        catch (Exception error) when (Classify(error) is var (code, kind))
        {
            Log.Logger.Debug(error, "{Kind:l} caught in SafeExecute", kind);
            return new TResult { Code = (int)code, Msg = error.Message };
        }
    }

    /// <summary>Gives the default after any failure.</summary>
    internal static async Task<string?> SafeExecute(Func<Task<string?>> func, string? defaultValue)
    {
        try
        {
            return await func();
        }
        catch (Exception error)
        {
            Log.Logger.Warning(error, "执行方法时发生异常");
            return defaultValue;
        }
    }

    static (VarnelErrorCode Code, string Kind)? Classify(Exception error) => error switch
    {
        HttpFailureException failure => (CodeOf(failure.Result), "OrrinWebRequestException"),
        SocketException => (VarnelErrorCode.CanNotConnectToServer, nameof(SocketException)),
        RpcException => (VarnelErrorCode.RpcException, nameof(RpcException)),
        TimeoutException or OperationCanceledException => (VarnelErrorCode.Timeout, "TimeoutException or OperationCanceledException"),
        _ => null,
    };

    static VarnelErrorCode CodeOf(HttpResult result) => result switch
    {
        HttpResult.ConnectionError => VarnelErrorCode.CanNotConnectToServer,
        HttpResult.StatusError => VarnelErrorCode.ServerError,
        HttpResult.DataError => VarnelErrorCode.DataProcessingError,
        _ => VarnelErrorCode.OrrinWebRequestError,
    };
}
