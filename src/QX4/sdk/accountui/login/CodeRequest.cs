using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>A form's requests for verification codes: one at a time, and after a success none for a minute.</summary>
sealed class CodeRequest
{
    const int ResendSeconds = 60;

    bool isRunning;

    /// <param name="label">The caption of the form's button, which counts down.</param>
    public async Task Send(SceneBehaviour form, Text? label, Func<Task<ApiResult>> request)
    {
        if (isRunning) return;
        isRunning = true;
        try
        {
            var result = await request().OrFailure();
            if (form.IsGone()) return;
            if (!result.Successful) ZarnIDBasePage.ErrTips(result);
            else if (label.Exists() && form.WorldObject.ActiveInScene) form.StartRoutine(ZarnIDBasePage.RunCountdownTime(label, ResendSeconds));
        }
        finally
        {
            isRunning = false;
        }
    }
}
