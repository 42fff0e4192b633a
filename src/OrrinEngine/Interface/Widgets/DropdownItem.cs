namespace OrrinEngine;

/// <summary>A row in the open list of a dropdown.</summary>
public class DropdownItem : Toggle, ICancelHandler
{
    [Stored] public Text? Label { get; set; }

    [Stored] public Image? Picture { get; set; }

    /// <summary>The dropdown whose list it is in.</summary>
    public Dropdown? Owner { get; internal set; }

    /// <summary>Index of the option.</summary>
    public int Index { get; internal set; }

    public virtual void OnCancel()
    {
        if (Owner.Exists()) Owner.Hide();
    }

    protected override void Press()
    {
        if (!IsOn || !IsInteractable() || !Owner.Exists()) return;
        Owner.Value = Index;
        Owner.Hide();
    }
}
