using System.Globalization;
using Zarn.Varnel;

namespace Zarn.ZarnID;

// The settings tab: what the account knows about the player, and how to change it.
public partial class ThirdPage
{
    [Stored] public WorldObject Sub_Setting;
    [Stored] public WorldObject Sub_Setting_AccountInfo;
    [Stored] public Text Sub_Setting_AccountInfo_UserName_Text;
    [Stored] public Text Sub_Setting_AccountInfo_Phone_Text;
    [Stored] public Text Sub_Setting_AccountInfo_Email_Text;
    [Stored] public Text Sub_Setting_AccountInfo_RealName_Text;

    // What a tap on the line does.
    [Stored] public Text Sub_Setting_AccountInfo_UserName_Right;
    [Stored] public Text Sub_Setting_AccountInfo_Phone_Right;
    [Stored] public Text Sub_Setting_AccountInfo_Email_Right;
    [Stored] public Text Sub_Setting_AccountInfo_RealName_Right;

    [Stored] public WorldObject Sub_Setting_SetRealName;
    [Stored] public WorldObject Sub_Setting_ShowRealName;
    [Stored] public Text Sub_Setting_ShowRealName_Name;
    [Stored] public Text Sub_Setting_ShowRealName_IdNumber;

    [Stored] public WorldObject Sub_Setting_PasswordAndSecurity;
    [Stored] public WorldObject Sub_Setting_PasswordAndSecurity_Password;
    [Stored] public Text Sub_Setting_PasswordAndSecurity_Password_Text;
    [Stored] public Text Sub_Setting_PasswordAndSecurity_Device_Text;

    ZarnIDPopupLoginDevice? devices;

    public void OnTapSettingAccountInfo()
    {
        Push(Sub_Setting_AccountInfo, ZarnIDLanguageKey.个人信息, OnTapSettingAccountInfo);
        var name = VarnelAccountMgr.NickName;
        var phone = VarnelAccountMgr.MobilePhoneNumber;
        var email = VarnelAccountMgr.Email;
        var isVerified = VarnelAccountMgr.RealNameVerified;
        ShowLine(Sub_Setting_AccountInfo_UserName_Text, ZarnIDLanguageKey.用户名, name);
        ShowLine(Sub_Setting_AccountInfo_Phone_Text, ZarnIDLanguageKey.手机号, phone);
        ShowLine(Sub_Setting_AccountInfo_Email_Text, ZarnIDLanguageKey.邮箱, email);
        ShowLine(Sub_Setting_AccountInfo_RealName_Text, ZarnIDLanguageKey.实名认证, LanguageMgr.GetValue(isVerified ? ZarnIDLanguageKey.已实名 : ZarnIDLanguageKey.未实名));

        Sub_Setting_AccountInfo_UserName_Right.WorldObject.SetActive(string.IsNullOrEmpty(name));
        Sub_Setting_AccountInfo_Phone_Right.text = LanguageMgr.GetValue(string.IsNullOrEmpty(phone) ? ZarnIDLanguageKey.去绑定 : ZarnIDLanguageKey.换绑手机号);
        Sub_Setting_AccountInfo_Email_Right.text = LanguageMgr.GetValue(string.IsNullOrEmpty(email) ? ZarnIDLanguageKey.去绑定 : ZarnIDLanguageKey.换绑邮箱);
        Sub_Setting_AccountInfo_RealName_Right.text = LanguageMgr.GetValue(isVerified ? ZarnIDLanguageKey.查看 : ZarnIDLanguageKey.去认证);
        ID_Text.text = VarnelAccountMgr.GetNickNameOrPhoneOrEmail() ?? "";
    }

    /// <summary>Opens the form for the user name, which can be set only once.</summary>
    public void OnTapSettingChangeUserName()
    {
        if (string.IsNullOrEmpty(VarnelAccountMgr.NickName)) Change<ZarnIDPopupChangeUserName>().Forget();
    }

    public void OnTapSettingChangePhone()
    {
        if (string.IsNullOrEmpty(VarnelAccountMgr.MobilePhoneNumber)) Change<ZarnIDPopupChangePhone>().Forget();
        else Verify(VerifyCodeUsage.ChangeMobilePhoneNumber, verify => verify.GetVerifyToken = token => Change<ZarnIDPopupChangePhone>(popup => popup.SetVerifyToken(token)).Forget()).Forget();
    }

    public void OnTapSettingChangeEmail()
    {
        if (string.IsNullOrEmpty(VarnelAccountMgr.Email)) Change<ZarnIDPopupChangeEmail>().Forget();
        else Verify(VerifyCodeUsage.ChangeEmail, verify => verify.GetVerifyToken = token => Change<ZarnIDPopupChangeEmail>(popup => popup.SetVerifyToken(token)).Forget()).Forget();
    }

    /// <summary>Opens the form for the real name, or shows a verified name after the player has proved his identity.</summary>
    public void OnTaSettingSetRealName()
    {
        if (VarnelAccountMgr.RealNameVerified)
        {
            Verify(VerifyCodeUsage.GetRealNameInfo, verify => verify.GetSmsVerifyCode = code => ReadRealName(code).Forget()).Forget();
            return;
        }

        Push(Sub_Setting_SetRealName, ZarnIDLanguageKey.实名认证);
        Sub_Setting_SetRealName.GetComponent<SettingSetRealName>()!.OnSuccess = (name, number) =>
        {
            if (Sub_Setting_SetRealName.ActiveInScene) ShowRealName(name, number, removeLast: true);
            else RefreshAccountInfo(); // the player went on before the reply came
        };
    }

    public void OnTapSettingPasswordAndSecurity()
    {
        Push(Sub_Setting_PasswordAndSecurity);
        Sub_Setting_PasswordAndSecurity_Password.SetActive(VarnelAccountMgr.GetAccountPhoneOrEmail() != null);
        ShowPasswordTime();
        ShowDeviceNumber();
        UpdateSecurity().Forget();
    }

    public void OnTapSettingChangePass() => Verify(VerifyCodeUsage.ResetPass, verify => verify.GetSmsVerifyCode = code => ChangePassword(code).Forget()).Forget();

    public void OnTapSettingLoginDevice() => OpenDevices().Forget();

    static void ShowLine(Text line, string nameKey, string? value) => line.text = $"{LanguageMgr.GetValue(nameKey)}:{value ?? LanguageMgr.GetValue(ZarnIDLanguageKey.无)}";

    void ShowPasswordTime()
    {
        var time = VarnelAccountMgr.PasswordUpdateTime;
        var date = TimeUtils.ConvertTimestampToLocalDateTime(time).ToString("yyyy/MM/dd", CultureInfo.InvariantCulture);
        Sub_Setting_PasswordAndSecurity_Password_Text.text = time == 0 ? LanguageMgr.GetValue("Password") : LanguageMgr.GetValue("LastSetPasswordTime", date);
    }

    void ShowDeviceNumber() => Sub_Setting_PasswordAndSecurity_Device_Text.text = LanguageMgr.GetValue("LoginDeviceNumber", VarnelAccountMgr.LoginDeviceInfos?.Count ?? 0);

    /// <summary>Loads the account's state, which other devices may have changed since the sign-in.</summary>
    async Task UpdateSecurity()
    {
        var result = await VarnelMgr.Inst!.GetUserData().OrFailure();
        if (this.IsGone() || !result.Successful) return;
        ShowPasswordTime();
        ShowDeviceNumber();
        if (devices.Exists()) devices.RefreshLoginDeviceItems();
    }

    void ShowRealName(string? name, string? number, bool removeLast)
    {
        Push(Sub_Setting_ShowRealName, ZarnIDLanguageKey.实名认证, removeLast: removeLast);
        (Sub_Setting_ShowRealName_Name.text, Sub_Setting_ShowRealName_IdNumber.text) = (name ?? "", number ?? "");
    }

    /// <summary>Updates the page unless the player has left it.</summary>
    void RefreshAccountInfo()
    {
        if (this.Exists() && Sub_Setting_AccountInfo.ActiveInScene) OnTapSettingAccountInfo();
    }

    /// <summary>Opens a form that changes the account. The personal information is up to date again when it closes.</summary>
    async Task Change<T>(Action<T>? prepare = null) where T : ZarnIDBasePopup
    {
        var popup = await ShowPop<T>();
        if (!popup.Exists()) return;
        popup.OnClose = RefreshAccountInfo;
        prepare?.Invoke(popup);
    }

    /// <summary>Asks for a verification code before the account is changed or personal data are shown.</summary>
    static async Task Verify(VerifyCodeUsage usage, Action<ZarnIDPopupVerifyPhone> setCallback)
    {
        var popup = await ShowPop<ZarnIDPopupVerifyPhone>();
        if (!popup.Exists()) return;
        popup.SetVerifyCodeUsage(usage);
        setCallback(popup);
    }

    async Task ChangePassword(string code)
    {
        var popup = await ShowPop<ZarnIDPopupChangePass>();
        if (!popup.Exists()) return;
        popup.SetVerifyCode(code);
        popup.OnWrongCode = () => Verify(VerifyCodeUsage.ResetPass, verify => verify.GetSmsVerifyCode = next =>
        {
            popup.SetVerifyCode(next);
            popup.Submit();
        }).Forget();
        popup.OnChangePassSuccess = () =>
        {
            if (this.Exists()) ShowPasswordTime();
        };
    }

    async Task ReadRealName(string code)
    {
        var result = await VarnelMgr.Inst!.GetRealNameInfo(code, ZarnIDPopupVerifyPhone.CodeType).OrFailure();
        if (this.IsGone()) return;
        if (result.Successful) ShowRealName(result.Data?.RealName, result.Data?.IdentityCard, removeLast: false);
        else ErrTips(result);
    }

    async Task OpenDevices()
    {
        devices = await ShowPop<ZarnIDPopupLoginDevice>();
        if (!devices.Exists()) return;
        devices.OnClose = OnTapSettingPasswordAndSecurity;
        await UpdateSecurity();
    }
}
