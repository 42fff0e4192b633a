using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>Common handling of server replies in forms.</summary>
public static class SdkReplies
{
    /// <summary>Awaits a call. If the reply can't be read, the result is a failure that <see cref="ZarnIDBasePage.ErrTips(ApiResult?)"/> can show.</summary>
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

    /// <summary>True if the form was closed before the reply came, which is then logged.</summary>
    public static bool IsGone(this SceneBehaviour form)
    {
        if (form.Exists() && form is not ZarnIDBasePopup { IsClosed: true }) return false;
        Log.Info($"{form.GetType().Name} 已被销毁，无法继续操作。");
        return true;
    }

    /// <summary>
    /// Tells the player how it ended. A success also closes the pop-up; a failure leaves it for another try. A success is told even if the
    /// player has closed the pop-up meanwhile, and <see cref="ZarnIDBasePopup.OnClose"/> runs again, because the account has changed since.
    /// </summary>
    /// <returns>Whether it was a success.</returns>
    internal static bool Finish(this ZarnIDBasePopup popup, ApiResult result, string successKey)
    {
        var isGone = popup.IsGone();
        if (!result.Successful)
        {
            if (!isGone) ZarnIDBasePage.ErrTips(result);
            return false;
        }

        ZarnIDBasePage.ShowTips(LanguageMgr.GetValue(successKey));
        if (isGone) popup.OnClose?.Invoke();
        else popup.Close();
        return true;
    }
}
