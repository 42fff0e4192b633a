using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>Sets a new password. The caller provides the code that proves the player's identity.</summary>
public class ZarnIDPopupChangePass : ZarnIDBasePopup
{
    [Stored] public InputField PassWord;
    [Stored] public InputField PassWord2;

    /// <summary>Icons for the password field: hidden, then shown.</summary>
    [Stored] public Sprite[] ShowPassWordSprites = new Sprite[2];

    [Stored] public Image ShowPassWord;
    [Stored] public Image ShowPassWord2;

    /// <summary>Runs after a successful change, once the pop-up has closed.</summary>
    public Action? OnChangePassSuccess;

    /// <summary>Runs when the code was wrong, to request another one. The new password is kept, and <see cref="Submit"/> sends it again.</summary>
    public Action? OnWrongCode;

    string? verifyCode;
    bool requesting;

    public void SetVerifyCode(string? code) => verifyCode = code;

    public void OnTapShowPassWord() => Switch(PassWord, ShowPassWord);

    public void OnTapShowPassWord2() => Switch(PassWord2, ShowPassWord2);

    public void Submit()
    {
        if (!ZarnIDBasePage.CheckInputPass(PassWord.Text)) return;
        if (PassWord.Text != PassWord2.Text) ZarnIDBasePage.ShowTips(LanguageMgr.GetValue(ZarnIDLanguageKey.两次输入的密码不一致_请重新输入));
        else if (!requesting) Send().Forget();
    }

    async Task Send()
    {
        requesting = true;
        var result = await VarnelMgr.Inst!.ChangePassword(verifyCode, ZarnIDPopupVerifyPhone.CodeType, PassWord.Text).OrFailure();
        requesting = false;
        if (this.Finish(result, ZarnIDLanguageKey.密码更新成功)) OnChangePassSuccess?.Invoke();
        else if (result.Code == (int)VarnelErrorCode.VerifyCodeIncorrect && !this.IsGone()) OnWrongCode?.Invoke();
    }

    void Switch(InputField field, Image eye)
    {
        var isHidden = field.ContentType != ContentType.Password;
        field.ContentType = isHidden ? ContentType.Password : ContentType.Standard;
        eye.Sprite = ShowPassWordSprites[isHidden ? 0 : 1];
    }
}
