/// <summary>Updates the visible copies of an endless strip.</summary>
/// <param name="child">The copies.</param>
/// <param name="data">For each copy in sight, by its place among them, the number of the cell that it shows.</param>
public delegate void EndlessUpdateItems(List<RectTransform> child, Dictionary<int, int> data);
