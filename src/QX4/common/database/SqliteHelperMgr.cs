using SqliteORM;

namespace Zarn;

/// <summary>Owns the connection to the local database that scripts share.</summary>
[PublicApi]
public sealed class SqliteHelperMgr : MonoSingleton<SqliteHelperMgr>
{
    static SqliteHelper? helper;

    /// <summary>The connection, opened on first access. Wait for <see cref="SqliteDatabaseMgr.Completed"/> first.</summary>
    public static SqliteHelper Helper
    {
        get
        {
            _ = InstAC; // closes it at the end
            return helper ??= new SqliteHelper(SqliteDatabaseMgr.DatabaseName);
        }
    }

    /// <summary>Logs all SQL statements from now on.</summary>
    [PublicApi]
    public void ShowLog() => Helper.ShowSql = true;

    protected override void Construct() => WorldObject.Name = typeof(SqliteHelperMgr).FullName!;

    protected override void Release()
    {
        if (helper == null) return;
        helper.CloseConnection();
        helper = null;
        Log.Info("Disconnect Sqlite");
    }

    [ResetState]
    static void Reset() => helper = null;
}
