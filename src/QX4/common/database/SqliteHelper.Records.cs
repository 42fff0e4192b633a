using System.Text.RegularExpressions;
using Microsoft.Data.Sqlite;

namespace SqliteORM;

/// <summary>SQL statements generated from records.</summary>
public sealed partial class SqliteHelper
{
    /// <summary>Creates the record's table if it doesn't exist.</summary>
    [PublicApi]
    public void CreateTable<T>(T record, bool throwException = false) where T : DBModel<T>
    {
        var definitions = GetColumnsByType(record).Select(column => $"{column.ColumnName} {column.TableType}");
        ExecuteSql($"CREATE TABLE IF NOT EXISTS {TableOf(record)} ( {string.Join(", ", definitions)});", throwException);
    }

    /// <summary>Inserts the record, or replaces the one with the same key. Returns the number of changed rows.</summary>
    public int Insert<T>(T record, bool throwException = false) where T : DBModel<T>
    {
        var columns = GetColumnsByType(record);
        var names = columns.Select(column => column.ColumnName);
        var values = columns.Select(column => $"@{column.ColumnName}");
        return ExecuteSql($"INSERT OR REPLACE INTO  {TableOf(record)} ( {string.Join(", ", names)} ) VALUES ( {string.Join(", ", values)} );", throwException, Parameters(columns));
    }

    /// <summary>Inserts all records in one transaction: either all or, after a failure, none.</summary>
    [PublicApi]
    public int InsertArray<T>(IEnumerable<T> records) where T : DBModel<T>
    {
        using var transaction = BeginTransaction(); // rolls back unless it was committed
        try
        {
            var rows = records.Sum(record => Insert(record, throwException: true));
            transaction.Commit();
            return rows;
        }
        catch (SqliteException error)
        {
            Log.Exception(error);
            return 0;
        }
    }

    /// <summary>Updates the row with the record's key. Returns the number of changed rows.</summary>
    public int Update<T>(T record, bool throwException = false) where T : DBModel<T>
    {
        var columns = GetColumnsByType(record);
        var key = GetPrimaryColumn(columns);
        if (columns.Count < 2)
        {
            Log.Error("Type is Wrong");
            throw new InvalidOperationException($"{typeof(T).Name} has nothing but its key.");
        }

        var changes = columns.Where(column => column != key).Select(column => $"{column.ColumnName} = @{column.ColumnName}");
        return ExecuteSql($"UPDATE {TableOf(record)} SET {string.Join(", ", changes)} WHERE {key.ColumnName} = @{key.ColumnName};", throwException, Parameters(columns));
    }

    /// <summary>Deletes the row with the record's key. Returns the number of changed rows.</summary>
    public int Delete<T>(T record, bool throwException = false) where T : DBModel<T>
    {
        var key = GetPrimaryColumn(GetColumnsByType(record));
        return ExecuteSql($"DELETE FROM {TableOf(record)} WHERE {key.ColumnName} = @{key.ColumnName}", throwException, Parameters([key]));
    }

    static List<Column> GetColumnsByType<T>(T record) where T : DBModel<T>
    {
        List<Column> columns = [.. DBModel<T>.FieldInfos.Select(field => new Column(field.FieldType, field.Name, field.GetValue(record)))];
        Column.ChooseKey(columns);
        return columns;
    }

    static Column GetPrimaryColumn(List<Column> columns) =>
        columns.Find(column => column.IsPrimaryKey) ?? throw new InvalidOperationException("The record has no key.");

    static SqliteParameter[] Parameters(List<Column> columns) =>
        [.. columns.Select(column => new SqliteParameter($"@{column.ColumnName}", column.ColumnValue))];

    /// <summary>The name of a record's table. It is the only part of a statement that can't be a parameter, so only plain names are accepted.</summary>
    static string TableOf<T>(T record) where T : DBModel<T>
    {
        var name = string.IsNullOrEmpty(record.TableName) ? typeof(T).Name : record.TableName;
        return PlainName().IsMatch(name) ? name : throw new ArgumentException($"\"{name}\" is no name of a table.");
    }

    [GeneratedRegex(@"\A\w+\z")]
    private static partial Regex PlainName();
}
