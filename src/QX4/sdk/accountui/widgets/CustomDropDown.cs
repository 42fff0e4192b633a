namespace Zarn.ZarnID;

/// <summary>A drop-down list with two labels in each row, used for calling codes.</summary>
public class CustomDropDown : Dropdown
{
    /// <summary>The two labels of each option, in order.</summary>
    public List<CustomOptionData> CustomOptionDatas { get; } = [];

    public void AddCustomOption(string title, string subTitle)
    {
        CustomOptionDatas.Add(new CustomOptionData(title, subTitle));
        AddOptions([subTitle]);
    }

    /// <summary>Selects the first option with the given short label.</summary>
    public void SetSelectedOption(string title, string subTitle)
    {
        var index = CustomOptionDatas.FindIndex(option => option.subTitle == subTitle);
        if (index >= 0) Value = index;
    }

    public new void ClearOptions()
    {
        CustomOptionDatas.Clear();
        base.ClearOptions();
    }

    /// <summary>The short label of the selected option.</summary>
    [PublicApi]
    public string GetSelectedOption() => CustomOptionDatas[Value].subTitle;

    protected override DropdownItem CreateItem(DropdownItem template, int index)
    {
        var item = base.CreateItem(template, index);
        if (item.WorldObject.GetComponentsInChildren<Text>(includeInactive: true) is [var first, var second, ..])
            (first.text, second.text) = (CustomOptionDatas[index].subTitle, CustomOptionDatas[index].Title);

        return item;
    }
}
