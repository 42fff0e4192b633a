namespace Zarn.ZarnID;

/// <summary>A row in the list of saved accounts. The account in the field is marked.</summary>
public class ZarnIDAccountItem : SceneBehaviour
{
    [Stored] public Text account;
    [Stored] public Image dot;

    /// <summary>The field that the list belongs to.</summary>
    public InputField input => Form.Field;

    InputTypeObject Form => GetComponent<DropdownItem>()!.Owner!.GetComponentInParent<InputTypeObject>()!;

    public void OnTapDelete() => Form.OnDeleteButton(RectTransform.Of(this));

    protected override void OnEnabled() => Mark().Forget();

    /// <summary>The row gets its text after it was activated. The rows' template is active for a moment only.</summary>
    async Task Mark()
    {
        await Frames.Next();
        if (this.Exists() && IsOn) dot.WorldObject.SetActive(input.Text == account.text);
    }
}
