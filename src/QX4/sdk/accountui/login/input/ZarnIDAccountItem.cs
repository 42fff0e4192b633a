namespace Zarn.ZarnID;

/// <summary>A row in the list of saved accounts. It marks the account that the field holds.</summary>
public class ZarnIDAccountItem : SceneBehaviour
{
    /// <summary>The field that the list belongs to.</summary>
    [Stored] public InputField input;

    [Stored] public Text account;
    [Stored] public Image dot;

    public void OnTapDelete()
    {
        var list = GetComponent<DropdownItem>()!.Owner!;
        list.GetComponentInParent<InputTypeObject>()!.OnDeleteButton(RectTransform.Of(this));
    }

    protected override void OnEnabled() => Mark().Forget();

    /// <summary>The row gets its text after it was activated.</summary>
    async Task Mark()
    {
        await Frames.Next();
        if (this.Exists()) dot.WorldObject.SetActive(input.Text == account.text);
    }
}
