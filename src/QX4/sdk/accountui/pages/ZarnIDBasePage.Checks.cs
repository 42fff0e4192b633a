using System.Collections;
using Zarn.Varnel;

namespace Zarn.ZarnID;

// What every form shares: checks of what was typed, which tell the player what is wrong, and the parts around verification codes.
public abstract partial class ZarnIDBasePage
{
    const int SmsCodeLength = 6;

    /// <summary>Shows why a server call failed. Nothing is shown for null.</summary>
    public static void ErrTips(ApiResult? apiResult)
    {
        if (apiResult != null) ErrTips((VarnelErrorCode)apiResult.Code);
    }

    /// <inheritdoc cref="ErrTips(ApiResult?)"/>
    public static void ErrTips(VarnelErrorCode errorCode) => ShowTips(GetErrorText(errorCode));

    /// <summary>The message for an error code; the code itself if there is none.</summary>
    public static string GetErrorText(VarnelErrorCode errorCode) => LanguageMgr.GetValue($"VarnelErrorCode_{errorCode.ToStringFast($"{(int)errorCode}")}");

    /// <summary>Accepts any text that isn't empty; the server checks the number.</summary>
    public static bool CheckInputPhone(string? phoneNumber) => Check(!string.IsNullOrEmpty(phoneNumber), ZarnIDLanguageKey.手机号码不能为空);

    /// <summary>Accepts a number whose calling code the server supports.</summary>
    public static bool CheckInputPhone(string? countryCode, string? phoneNumber) =>
        CheckInputPhone(phoneNumber) && Check(VarnelMgr.Inst!.IsValidPhoneNumber(countryCode, phoneNumber), ZarnIDLanguageKey.手机号码格式不正确);

    public static bool CheckInputEmail(string? email) =>
        Check(!string.IsNullOrEmpty(email), ZarnIDLanguageKey.邮箱不能为空) && Check(Utils.EmailRegex.IsMatch(email!), ZarnIDLanguageKey.邮箱格式不正确);

    /// <summary>Accepts any 6 to 16 characters.</summary>
    public static bool CheckInputPass(string? password) =>
        Check(!string.IsNullOrEmpty(password), ZarnIDLanguageKey.密码不能为空) && Check(ValidPassword(password, 6, 16), ZarnIDLanguageKey.密码不能小于6位);

    /// <summary>Accepts any 6 characters.</summary>
    /// <param name="tip">True also tells the player what is wrong.</param>
    public static bool CheckInputSmsCode(string? smsCode, bool tip)
    {
        if (!tip) return smsCode?.Length == SmsCodeLength;
        return Check(!string.IsNullOrEmpty(smsCode), ZarnIDLanguageKey.验证码不能为空) && Check(smsCode!.Length == SmsCodeLength, ZarnIDLanguageKey.验证码格式不正确);
    }

    /// <summary>Shows a countdown on the button that requests codes, and disables the button meanwhile.</summary>
    public static IEnumerator RunCountdownTime(Text getSmsCodeText, int countdownTime)
    {
        var countdown = getSmsCodeText.WorldObject.GetOrAddComponent<ResendCountdown>();
        countdown.Run(getSmsCodeText, countdownTime);
        while (countdown.Exists() && countdown.IsRunning) yield return null;
    }

    /// <summary>Fills a drop-down list with the calling codes that the server supports.</summary>
    public static void InitCustomDropDown(CustomDropDown ctDropdown)
    {
        ctDropdown.ClearOptions();
        foreach (var country in VarnelMgr.Inst!.SupportCallingCountryCodes)
            ctDropdown.AddCustomOption(country.LocalizedCountryName ?? "", $"+{country.CallingCountryCode}");

        ctDropdown.Value = 0;
        if (ctDropdown.Options.Count <= 1) ctDropdown.Interactable = false;
    }

    /// <summary>The selected calling code, without "+".</summary>
    public static string? GetCallingCountryCode(CustomDropDown ctDropdown) => VarnelMgr.Inst!.SupportCallingCountryCodes[ctDropdown.Value].CallingCountryCode;

    static bool ValidPassword(string? password, int minLength, int maxLength) => password?.Length is { } length && length >= minLength && length <= maxLength;

    static bool Check(bool isRight, string tipKey)
    {
        if (!isRight) ShowTips(LanguageMgr.GetValue(tipKey));
        return isRight;
    }
}
