using System.Globalization;

namespace Zarn;

/// <summary>
/// A row of the tables that are written as lines of cells: the member "-1" names the columns, every other member is a row,
/// its name the key.
/// </summary>
readonly struct CfgRow
{
    readonly string[] columns;
    readonly string[] cells;

    CfgRow(int key, string[] columns, string[] cells)
    {
        Key = key;
        this.columns = columns;
        this.cells = cells;
    }

    public int Key { get; }

    public static string[] ColumnsOf(Dictionary<string, object?> table) => DataUtil.TryGetString(table, "-1").Split(',');

    /// <summary>The table's rows in file order.</summary>
    /// <param name="known">The columns that will be read. Others are ignored.</param>
    public static IEnumerable<CfgRow> RowsOf(Dictionary<string, object?> table, IEnumerable<string> known)
    {
        var columns = ColumnsOf(table);
        foreach (var column in columns.Except(known)) Lenient.Forgive($"The column \"{column}\" is unknown.");
        foreach (var key in table.Keys.Where(key => key != "-1"))
        {
            var cells = DataUtil.TryGetString(table, key).Split(',');
            if (cells.Length > columns.Length) Lenient.Forgive($"Row {key} has {cells.Length} cells for {columns.Length} columns.");
            yield return new CfgRow(CfgRead.Int(key), columns, cells);
        }
    }

    /// <summary>The text in a column. If two columns have the same name, the last one counts.</summary>
    /// <exception cref="FormatException">There is no such column, or the row is too short.</exception>
    public string Text(string column)
    {
        var place = Array.LastIndexOf(columns, column);
        if (place < 0) throw new FormatException($"There is no column \"{column}\".");
        return place < cells.Length ? cells[place] : throw new FormatException($"Row {Key} ends before its column \"{column}\".");
    }

    public int Int(string column) => Parse<int>(Text(column), column);

    public float Float(string column) => Parse<float>(Text(column), column);

    T Parse<T>(string cell, string column) where T : ISpanParsable<T> =>
        T.TryParse(cell, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"Row {Key}, column \"{column}\": \"{cell}\" is no {(typeof(T) == typeof(int) ? "whole number" : "number")}.");
}
