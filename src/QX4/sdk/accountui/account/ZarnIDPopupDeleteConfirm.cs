namespace Zarn.ZarnID;

/// <summary>Asks twice before the account's data is deleted. Set the action after opening it.</summary>
public class ZarnIDPopupDeleteConfirm : ZarnIDBasePopup
{
    [Stored] public ZarnIDLongText Content;
    [Stored] public Text RigthtButtonText;
    [Stored] public ScrollRect ScrollRect;

    /// <summary>Runs only after both questions.</summary>
    public Action? OnDeleteConfirmed;

    string doubleConfirmContent = "";
    bool secondConfirmation;

    /// <param name="doubleConfirmContent">The text of the second question.</param>
    public void Show(string content, string doubleConfirmContent)
    {
        Content.SetText(content);
        this.doubleConfirmContent = doubleConfirmContent;
    }

    public void OnTapCancel() => Close();

    public void OnTapRightButton()
    {
        if (secondConfirmation)
        {
            OnDeleteConfirmed?.Invoke();
            Close();
            return;
        }

        secondConfirmation = true;
        Content.SetText(doubleConfirmContent);
        RigthtButtonText.text = LanguageMgr.GetValue("DeleteAccountConfirm");
        ScrollRect.VerticalNormalizedPosition = 0;
    }

    protected override void OnStart() => RigthtButtonText.text = LanguageMgr.GetValue("NextStep");
}
