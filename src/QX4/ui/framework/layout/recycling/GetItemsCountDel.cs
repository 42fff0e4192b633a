namespace ZarnGUI;

/// <summary>Returns the number of items in a recycling container's data.</summary>
public delegate int GetItemsCountDel();
