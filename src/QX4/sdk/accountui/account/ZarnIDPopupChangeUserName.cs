using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>Sets the account's user name.</summary>
public class ZarnIDPopupChangeUserName : ZarnIDBasePopup
{
    [Stored] public InputField UserName;
    [Stored] public InputField UserName2;

    /// <summary>Accepts any 6 to 12 characters, and shows a message otherwise.</summary>
    public bool CheckInputUserName(InputField inputField)
    {
        if (inputField.Text.Length is >= 6 and <= 12) return true;
        ZarnIDBasePage.ShowTips(LanguageMgr.GetValue(inputField.Text == "" ? ZarnIDLanguageKey.用户名不能为空 : ZarnIDLanguageKey.用户名格式不正确));
        return false;
    }

    public void Submit()
    {
        if (!CheckInputUserName(UserName)) return;
        if (UserName2.Text != UserName.Text) ZarnIDBasePage.ShowTips(LanguageMgr.GetValue(ZarnIDLanguageKey.两次输入的用户名不一致));
        else Send().Forget();
    }

    async Task Send() => this.Finish(await VarnelMgr.Inst!.ChangeNickName(UserName.Text).OrFailure(), ZarnIDLanguageKey.用户名已设置成功);
}
