namespace SqliteORM;

/// <summary>A column of a record, with its name, type and value.</summary>
public sealed class Column(Type columnType, string columnName, object? value)
{
    readonly Property? property = Property.Of(columnType, value);

    public string ColumnName { get; } = columnName;

    public Type ColumnType { get; } = columnType;

    /// <summary>True for the primary key: an integer whose name begins with "id" or "_id", unless the record names another column.</summary>
    public bool IsPrimaryKey { get; private set; } =
        (columnType == typeof(int) || columnType == typeof(long)) &&
        (columnName.StartsWith("id", StringComparison.OrdinalIgnoreCase) || columnName.StartsWith("_id", StringComparison.OrdinalIgnoreCase));

    /// <exception cref="NotSupportedException">No column can hold that type.</exception>
    public string TableType => IsPrimaryKey ? "INTEGER PRIMARY KEY" : To_TableType(ColumnType);

    public object ColumnValue => property?.Content ?? DBNull.Value;

    public static string To_TableType(Type type) => (type switch
    {
        _ when type == typeof(string) => ColType.TEXT,
        _ when type == typeof(double) || type == typeof(float) => ColType.REAL,
        _ when type == typeof(int) || type == typeof(long) => ColType.INTEGER,
        _ => throw new NotSupportedException("Wrong Type"),
    }).ToString();

    /// <summary>Chooses one primary key for a record: the column called "id" or "_id", else the first that begins so.</summary>
    internal static void ChooseKey(List<Column> columns)
    {
        var fitting = columns.Where(column => column.IsPrimaryKey).OrderBy(column => column.ColumnName.TrimStart('_').Length > "id".Length);
        foreach (var other in fitting.Skip(1)) other.IsPrimaryKey = false;
    }
}
