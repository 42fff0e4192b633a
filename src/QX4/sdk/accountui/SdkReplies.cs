using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>How a form deals with the answer of a server call.</summary>
public static class SdkReplies
{
    /// <summary>Awaits a call. An empty or unreadable reply becomes a failure that <see cref="ZarnIDBasePage.ErrTips(ApiResult?)"/> can show.</summary>
    public static async Task<T> OrFailure<T>(this Task<T?> call) where T : ApiResult, new()
    {
        try
        {
            if (await call is { } result) return result;
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Exception(error);
        }

        return new T { Code = (int)VarnelErrorCode.DataProcessingError };
    }

    /// <summary>True when the form was closed before the answer came, which is then logged.</summary>
    public static bool IsGone(this SceneBehaviour form)
    {
        if (form.Exists()) return false;
        Log.Info($"{form.GetType().Name} 已被销毁，无法继续操作。");
        return true;
    }
}
