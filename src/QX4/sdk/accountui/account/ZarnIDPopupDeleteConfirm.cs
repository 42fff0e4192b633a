namespace Zarn.ZarnID;

/// <summary>Asks twice before the account's data is deleted. Set the action after opening it.</summary>
public class ZarnIDPopupDeleteConfirm : ZarnIDBasePopup
{
    [Stored] public ZarnIDLongText Content;
    [Stored] public Text RigthtButtonText;
    [Stored] public ScrollRect ScrollRect;

    /// <summary>Runs only after both questions.</summary>
    public Action? OnDeleteConfirmed;

    string _doubleConfirmContent = "";
    bool _secondConfirmation;

    /// <param name="doubleConfirmContent">The second question.</param>
    public void Show(string content, string doubleConfirmContent)
    {
        Content.SetText(content);
        _doubleConfirmContent = doubleConfirmContent;
    }

    public void OnTapCancel() => Close();

    public void OnTapRightButton()
    {
        if (_secondConfirmation)
        {
            OnDeleteConfirmed?.Invoke();
            Close();
            return;
        }

        _secondConfirmation = true;
        Content.SetText(_doubleConfirmContent);
        RigthtButtonText.text = LanguageMgr.GetValue("DeleteAccountConfirm");
        ScrollRect.VerticalNormalizedPosition = 0;
    }

    protected override void OnStart() => RigthtButtonText.text = LanguageMgr.GetValue("NextStep");
}
