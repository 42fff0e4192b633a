namespace Zarn.ZarnID;

/// <summary>A message, or a question with one or two answers. Call <see cref="Show"/>, then <see cref="SetButtonText"/>, then set the callbacks.</summary>
public class ZarnIDMessageBox : ZarnIDBasePopup
{
    [Stored] public Text? Title;
    [Stored] public Text? Content;
    [Stored] public Text? OkText;
    [Stored] public Text? CancelText;

    public Action? OnActionOk;
    public Action? OnActionCancel;

    [Stored] public Button? CancelButton;
    [Stored] public Button? OkButton;
    [Stored] public Button? CloseBtn;

    /// <param name="forbiddenClose">True hides the close button, so that the player has to choose an answer.</param>
    public void Show(string title, string content, bool forbiddenClose)
    {
        if (Title.Exists()) Title.text = title;
        if (Content.Exists()) Content.text = content;
        if (CloseBtn.Exists()) CloseBtn.WorldObject.SetActive(!forbiddenClose);
    }

    /// <summary>Sets the buttons' texts. A button without a text is hidden.</summary>
    public void SetButtonText(string? okText, string? cancelText)
    {
        SetButton(CancelButton, CancelText, cancelText);
        SetButton(OkButton, OkText, okText);
    }

    public void OnTapOk()
    {
        Close();
        OnActionOk?.Invoke();
    }

    public void OnTapCancel()
    {
        Close();
        OnActionCancel?.Invoke();
    }

    static void SetButton(Button? button, Text? label, string? text)
    {
        if (text == null && button.Exists()) button.WorldObject.SetActive(false);
        if (text != null && label.Exists()) label.text = text;
    }
}
