/// <summary>Updates the visible copies of an endless strip.</summary>
/// <param name="child">All copies, visible or not.</param>
/// <param name="data">The index of the cell that each visible copy shows, by the copy's index.</param>
public delegate void EndlessUpdateItems(List<RectTransform> child, Dictionary<int, int> data);
