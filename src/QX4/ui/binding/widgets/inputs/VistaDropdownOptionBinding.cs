/*
 * Rebuilds the dropdown's options from the bound list. Fill clears the old ones at once, waits for
 * the sprites if asynchronous loading is on, and then adds all entries in one go.
 */
namespace UIBinding;

/// <summary>Sets the options of a dropdown from a list.</summary>
public class VistaDropdownOptionBinding : PlainBinding<List<OptionData>?>
{
    [Stored] public Dropdown? Dropdown;

    protected override void FindWidgets() => FindWidget(ref Dropdown);

    protected override void ApplyNewValue(List<OptionData>? optionDatas)
    {
        if (optionDatas != null) Fill(optionDatas).Forget();
    }

    async Task Fill(List<OptionData> entries)
    {
        if (!Dropdown.Exists()) return;
        Dropdown.ClearOptions();
        // The awaited results are not used here; the sprites are fetched through SpriteLoader when
        // the options are built.
        if (VistaImageBinding.UseAsyncSpriteLoader && VistaImageBinding.AsyncSpriteLoader is { } load)
            foreach (var entry in entries)
                if (entry.Sprite != null)
                    await load(entry.Sprite, PageName);

        // The dropdown may have been destroyed during the awaits, hence the second check.
        if (!Dropdown.Exists() || Read(BoundProperty) != entries) return; // a newer list has come meanwhile
        Dropdown.AddOptions(entries.Select(entry => new DropdownOption(entry.Text, entry.Sprite == null ? null : VistaImageBinding.SpriteLoader?.Invoke(entry.Sprite))));
    }
}
