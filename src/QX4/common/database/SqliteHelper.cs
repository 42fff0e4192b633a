using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace SqliteORM;

/// <summary>
/// A connection to a SQLite file in the data folder. Values are always passed as parameters. Read a result completely before the next statement.
/// </summary>
public sealed partial class SqliteHelper
{
    public const string QueryTableSql = "SELECT count(*) FROM sqlite_master WHERE type = 'table' AND name = @name";
    public const string QueryIndexSql = "SELECT count(*) FROM sqlite_master WHERE type = 'index' AND name = @name";
    const string QueryColumnSql = "SELECT count(*) FROM pragma_table_info(@table) WHERE name = @name COLLATE NOCASE";

    /// <summary>Seconds that a statement waits for a file which another connection has locked. The game stands still meanwhile.</summary>
    const int LockSeconds = 1;

    SqliteCommand? dbCmd;

    /// <summary>Opens the file, or creates it. If that fails, the error is logged and all statements fail.</summary>
    public SqliteHelper(string dbName)
    {
        SafeFile.CreateFolder(Host.DataFolder);

        // a pooled connection would keep the file open after its end
        var settings = new SqliteConnectionStringBuilder { DataSource = LocalFiles.PathOf(dbName), Pooling = false, DefaultTimeout = LockSeconds };
        var connection = new SqliteConnection(settings.ToString());
        try
        {
            connection.Open();
            raw.sqlite3_set_authorizer(connection.Handle, Authorize, null);
            SqliteConnection = connection;
        }
        catch (SqliteException error)
        {
            connection.Dispose();
            Log.Exception(error);
        }
    }

    public SqliteConnection? SqliteConnection { get; private set; }

    /// <summary>Logs each statement with its values.</summary>
    public bool ShowSql { get; set; }

    /// <param name="parameters">The values of the parameters, which begin with @ in the text.</param>
    public SqliteDataReader ExecuteQuery(string sql, params SqliteParameter[] parameters) => Prepare(sql, parameters).ExecuteReader();

    /// <summary>Executes a statement and returns the number of changed rows.</summary>
    /// <param name="throwException">False logs a database error and returns 0.</param>
    public int ExecuteSql(string sql, bool throwException = false, params SqliteParameter[] parameters)
    {
        var command = Prepare(sql, parameters);
        try
        {
            return command.ExecuteNonQuery();
        }
        catch (SqliteException error) when (!throwException)
        {
            Log.Exception(error);
            return 0;
        }
    }

    public SqliteTransaction BeginTransaction() => CheckConnect().BeginTransaction();

    public void CloseConnection()
    {
        dbCmd?.Dispose();
        SqliteConnection?.Dispose();
        (dbCmd, SqliteConnection) = (null, null);
    }

    [PublicApi]
    public bool HasTable(string tableName) => Count(QueryTableSql, ("@name", tableName)) == 1;

    [PublicApi]
    public bool HasIndex(string indexName) => Count(QueryIndexSql, ("@name", indexName)) == 1;

    /// <summary>True if the table has a column with this name; case does not matter.</summary>
    [PublicApi]
    public bool HasColumn(string tableName, string columnName) =>
        Count(QueryColumnSql, ("@table", tableName), ("@name", columnName)) == 1;

    long Count(string sql, params (string Name, string Value)[] parameters) =>
        (long)Prepare(sql, [.. parameters.Select(parameter => new SqliteParameter(parameter.Name, parameter.Value))]).ExecuteScalar()!;

    SqliteConnection CheckConnect() => SqliteConnection ?? throw new InvalidOperationException("Not Connect");

    SqliteCommand Prepare(string sql, SqliteParameter[] parameters)
    {
        var connection = CheckConnect();
        dbCmd?.Dispose();
        dbCmd = connection.CreateCommand();
        dbCmd.CommandText = sql;
        dbCmd.Parameters.AddRange(parameters);
        if (ShowSql) Log.Info($"sql : <b>{GetQueryFromCommand(dbCmd)}</b>");
        return dbCmd;
    }

    /// <summary>Decides whether a statement may run. Scripts write statements too, so databases that they attach have to lie in the data folder.</summary>
    static int Authorize(object user, int action, string? file, string? _, string? database, string? trigger)
    {
        if (action != raw.SQLITE_ATTACH || file == "") return raw.SQLITE_OK; // a database without a name is in memory
        try
        {
            if (file != null && LocalFiles.PathOf(file) == file) return raw.SQLITE_OK;
        }
        catch (ArgumentException)
        {
        }

        return raw.SQLITE_DENY;
    }

    /// <summary>The statement's text with its parameters' values, for the log.</summary>
    static string GetQueryFromCommand(SqliteCommand command)
    {
        var text = command.CommandText;
        foreach (SqliteParameter parameter in command.Parameters)
            text = text.Replace(parameter.ParameterName, parameter.Value switch
            {
                string or DateTime => $"'{parameter.Value.ToString()!.Replace("\\", "\\\\").Replace("'", "\\'")}'",
                short or int or long or decimal or double => FormattableString.Invariant($"{parameter.Value}"),
                _ => "",
            });

        return text;
    }
}
