using System.Globalization;
using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>A device on which the account is signed in. The player can sign out all others.</summary>
public class LoginDeviceItem : SceneBehaviour
{
    [Stored] public Text NameText;
    [Stored] public Text TimeText;

    /// <summary>The label that marks the current device.</summary>
    [Stored] public WorldObject SelfDeviceText;

    [Stored] public Button ExitButton;

    LoginDeviceInfo info = new();

    /// <summary>True once the device was signed out.</summary>
    public bool IsDelete { get; set; }

    public void UpdateItem(LoginDeviceInfo info)
    {
        this.info = info;
        NameText.text = info.DeviceName ?? "";
        var time = TimeUtils.ConvertTimestampToLocalDateTime(info.LoginTime).ToString("yyyy/MM/dd HH:mm:ss", CultureInfo.InvariantCulture);
        TimeText.text = LanguageMgr.GetAddColonValue("LoginTime", LanguageMgr.ColonAppendPos.Rear) + time;
        WorldObject.SetActive(true);
        var isOwn = info.DeviceId == Host.DeviceId;
        SelfDeviceText.SetActive(isOwn);
        ExitButton.WorldObject.SetActive(!isOwn);
    }

    protected override void OnCreated() => ExitButton.OnClick.AddListener(OnTapExit);

    void OnTapExit() => AskToSignOut().Forget();

    async Task AskToSignOut()
    {
        var box = await ZarnIDBasePage.ShowPop<ZarnIDMessageBox>();
        if (!box.Exists()) return;
        var question = LanguageMgr.GetValue("QuitLoginConfirmMsg", VarnelAccountMgr.GetNickNameOrPhoneOrEmail() ?? VarnelAccountMgr.RoleId);
        box.Show(LanguageMgr.GetValue("QuitLogin"), question, forbiddenClose: false);
        box.OnActionOk = () => SignOut().Forget();
    }

    async Task SignOut()
    {
        var result = await VarnelMgr.Inst!.RemoveLoginDevice(info.DeviceId).OrFailure();
        if (!result.Successful)
        {
            ZarnIDBasePage.ErrTips(result);
            return;
        }

        Engine.Destroy(WorldObject);
        IsDelete = true;
        ZarnIDBasePage.ShowTips(LanguageMgr.GetValue("RemoveSuccess"));
    }
}
