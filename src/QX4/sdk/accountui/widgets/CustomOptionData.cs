namespace Zarn.ZarnID;

/// <summary>An option of a <see cref="CustomDropDown"/>.</summary>
/// <param name="Title">The long label, such as a country's name.</param>
/// <param name="subTitle">The short one, such as "+86". The closed list shows it.</param>
public sealed record CustomOptionData(string Title, string subTitle);
