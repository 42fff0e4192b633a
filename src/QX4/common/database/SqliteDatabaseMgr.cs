using Microsoft.Data.Sqlite;
using SqliteORM;
using SQLitePCL;

namespace Zarn;

/// <summary>Copies the shipped database to the data folder at the first start. Later versions are passed to a handler that merges them.</summary>
public class SqliteDatabaseMgr : SceneBehaviour
{
    public const string DatabaseName = "database.db";

    const string TempName = DatabaseName + ".temp";

    static readonly TimeSpan lockTimeout = TimeSpan.FromSeconds(5);

    public delegate void UpdateHandler(string tempPath, string destPath, int currentVersionCode, int oldVersionCode);

    /// <summary>Merges a newer shipped database into the player's. The handler gets a temporary copy, which is deleted afterwards.</summary>
    public static UpdateHandler? UpdateDatabaseHandler;

    /// <summary>True when the database can be used.</summary>
    public bool Completed { get; private set; }

    protected override void OnCreated() => CheckDatabase();

    protected virtual void UpdateDatabase(string tempPath, string destPath, int currentVersionCode, int oldVersionCode)
    {
        if (UpdateDatabaseHandler is { } update)
            update(tempPath, destPath, currentVersionCode, oldVersionCode);
        else
            Log.Warning($"Nobody upgrades the database. It stays at version {oldVersionCode}.");
    }

    void CheckDatabase()
    {
        Completed = false;
        var (destPath, tempPath) = (LocalFiles.PathOf(DatabaseName), LocalFiles.PathOf(TempName));
        using var turn = FileLock.Take(destPath, lockTimeout); // the game may be starting in two windows
        int? oldVersionCode = 0;
        if (File.Exists(destPath))
        {
            oldVersionCode = GetDatabaseVersionCode(DatabaseName);
            Log.Info($"数据库文件已存在,检查版本信息... VersionCode: {oldVersionCode}");
        }

        LocalFiles.Write(TempName, File.ReadAllBytes(Path.Combine(ContentFolder.Resources, DatabaseName)));
        var currentVersionCode = GetDatabaseVersionCode(TempName) ?? 0;
        Log.Info($"currentVersionCode: {currentVersionCode}");

        if (oldVersionCode == 0)
        {
            if (File.Exists(destPath)) LocalFiles.SetAside(DatabaseName);
            File.Move(tempPath, destPath);
        }
        else if (oldVersionCode < currentVersionCode)
        {
            Log.Info("版本信息不一致,升级数据库");
            UpdateDatabase(tempPath, destPath, currentVersionCode, oldVersionCode.Value);
        }

        File.Delete(tempPath);
        Completed = true;
    }

    /// <summary>0 when the file has none or is no database; null while it is locked, as by the game in a second window.</summary>
    static int? GetDatabaseVersionCode(string dbName)
    {
        var helper = new SqliteHelper(dbName);
        try
        {
            using var row = helper.ExecuteQuery("SELECT versioncode FROM version where id = 1");
            return row.Read() ? row.GetInt32(0) : 0;
        }
        catch (Exception error)
        {
            Log.Exception(error);
            return error is SqliteException { SqliteErrorCode: raw.SQLITE_BUSY } ? null : 0;
        }
        finally
        {
            helper.CloseConnection();
        }
    }

    [ResetState]
    static void Reset() => UpdateDatabaseHandler = null;
}
