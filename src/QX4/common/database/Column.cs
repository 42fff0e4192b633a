namespace SqliteORM;

/// <summary>A field of a record as its table has it.</summary>
public sealed class Column(Type columnType, string columnName, object? value)
{
    readonly Property? _property = Property.Of(columnType, value);

    public string ColumnName { get; } = columnName;

    public Type ColumnType { get; } = columnType;

    /// <summary>Whether its name and type would do for a key. A table has one at most: <see cref="FindKey"/>.</summary>
    public bool IsPrimaryKey =>
        (ColumnType == typeof(int) || ColumnType == typeof(long)) && ColumnName.TrimStart('_').StartsWith("id", StringComparison.OrdinalIgnoreCase);

    /// <exception cref="NotSupportedException">No column can hold that type.</exception>
    public string TableType => To_TableType(ColumnType);

    public object ColumnValue => _property?.Content ?? DBNull.Value;

    public static string To_TableType(Type type) => (type switch
    {
        _ when type == typeof(string) => ColType.TEXT,
        _ when type == typeof(double) || type == typeof(float) => ColType.REAL,
        _ when type == typeof(int) || type == typeof(long) => ColType.INTEGER,
        _ => throw new NotSupportedException("Wrong Type"),
    }).ToString();

    /// <summary>The column called "id" or "_id", else the first one that begins so.</summary>
    public static Column? FindKey(IReadOnlyList<Column> columns)
    {
        var fitting = columns.Where(column => column.IsPrimaryKey).ToArray();
        return fitting.FirstOrDefault(column => column.ColumnName.Length <= 3 && column.ColumnName.EndsWith("id", StringComparison.OrdinalIgnoreCase)) ?? fitting.FirstOrDefault();
    }
}
