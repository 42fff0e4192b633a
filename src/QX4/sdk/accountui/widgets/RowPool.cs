namespace Zarn.ZarnID;

/// <summary>Reuses the rows of a list. The list only grows; rows that are not needed are hidden.</summary>
static class RowPool
{
    public static void HideAll<TRow>(this List<TRow> rows) where TRow : SceneBehaviour
    {
        foreach (var row in rows) row.WorldObject.SetActive(false);
    }

    /// <param name="template">Copied below <paramref name="parent"/> for each row that is missing.</param>
    /// <param name="fill">Shows an item in its row, and the row itself.</param>
    public static void Fill<TRow, TItem>(this List<TRow> rows, IReadOnlyList<TItem> items, TRow template, Transform parent, Action<TRow, TItem> fill) where TRow : SceneBehaviour
    {
        rows.HideAll();
        for (var i = 0; i < items.Count; i++)
        {
            if (i == rows.Count) rows.Add(Engine.Instantiate(template, parent));
            fill(rows[i], items[i]);
        }
    }
}
