using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>How a form deals with the reply to a server call.</summary>
public static class SdkReplies
{
    /// <summary>Awaits a call. An unreadable reply becomes a failure that <see cref="ZarnIDBasePage.ErrTips(ApiResult?)"/> can show.</summary>
    public static async Task<T> OrFailure<T>(this Task<T> call) where T : ApiResult, new()
    {
        try
        {
            return await call;
        }
        catch (Exception error)
        {
            Log.Exception(error);
            return new T { Code = (int)VarnelErrorCode.DataProcessingError };
        }
    }

    /// <summary>True when the form was closed before the reply came, which is then logged.</summary>
    public static bool IsGone(this SceneBehaviour form)
    {
        if (form.Exists()) return false;
        Log.Info($"{form.GetType().Name} 已被销毁，无法继续操作。");
        return true;
    }

    /// <summary>Tells the player how it ended. A success also closes the pop-up; a failure leaves it for another try.</summary>
    /// <returns>Whether it was a success and the pop-up was still there.</returns>
    internal static bool Finish(this ZarnIDBasePopup popup, ApiResult result, string successKey)
    {
        if (popup.IsGone()) return false;
        if (!result.Successful)
        {
            ZarnIDBasePage.ErrTips(result);
            return false;
        }

        ZarnIDBasePage.ShowTips(LanguageMgr.GetValue(successKey));
        popup.Close();
        return true;
    }
}
