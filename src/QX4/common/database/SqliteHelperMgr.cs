using SqliteORM;

namespace Zarn;

/// <summary>Owns the connection to the local database that scripts share.</summary>
public sealed class SqliteHelperMgr : MonoSingleton<SqliteHelperMgr>
{
    static SqliteHelper? _helper;

    /// <summary>Opened at first use. Wait for <see cref="SqliteDatabaseMgr.Completed"/> before.</summary>
    public static SqliteHelper Helper
    {
        get
        {
            _ = InstAC; // closes it at the end
            return _helper ??= new SqliteHelper(SqliteDatabaseMgr.DatabaseName);
        }
    }

    /// <summary>Logs all statements from now on.</summary>
    public void ShowLog() => Helper.ShowSql = true;

    protected override void Construct() => WorldObject.Name = typeof(SqliteHelperMgr).FullName!;

    protected override void Release()
    {
        if (_helper == null) return;
        _helper.CloseConnection();
        _helper = null;
        Log.Info("Disconnect Sqlite");
    }

    [ResetState]
    static void Reset() => _helper = null;
}
