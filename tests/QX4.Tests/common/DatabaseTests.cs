/*
 * Checks the local SQLite database on two levels. Start adds a SqliteDatabaseMgr, which installs
 * the shipped database or opens the one in the data folder, and SqliteHelperMgr.Helper then
 * reaches it; calling Start again plays a later launch on the same data. The other tests open
 * test.db with a SqliteHelper of their own or work on a Pilot record without a database. Each test
 * begins with Engine.Reset in the constructor.
 */
using Microsoft.Data.Sqlite;
using SqliteORM;
using Zarn;

namespace QX4.Tests;

public class DatabaseTests
{
    const string Version = "SELECT versioncode FROM version WHERE id = 1";

    public DatabaseTests() => Engine.Reset();

    [Fact]
    public void TheFirstStartInstallsTheDatabaseAndLaterOnesKeepIt()
    {
        Start();
        SqliteHelperMgr.Helper.CreateTable(new Pilot());
        // The quote in the name would end the text and run the rest as SQL if values were pasted
        // into the statement. It must come back unchanged.
        SqliteHelperMgr.Helper.Insert(new Pilot { id = 7, name = "Robert'); DROP TABLE Pilot; --" });
        // Closes the first game's database, so that the second start has to find the pilot on
        // disk.
        SqliteHelperMgr.Destroy();
        Engine.Step();

        Start();
        var pilot = new Pilot();
        using (var row = SqliteHelperMgr.Helper.ExecuteQuery("SELECT * FROM Pilot WHERE id = @id", new SqliteParameter("@id", 7)))
        {
            Assert.True(row.Read());
            pilot.Import(row);
        }

        Assert.Equal("Robert'); DROP TABLE Pilot; --", pilot.name);
        Assert.False(LocalFiles.Exists("database.db.temp"));
    }

    [Fact]
    public void ANewerShippedDatabaseGoesToWhoeverMergesIt()
    {
        Start();
        // The shipped version is 100, so 99 makes the local database the older one. Without a
        // handler it is kept and the log says so.
        SqliteHelperMgr.Helper.ExecuteSql("UPDATE version SET versioncode = 99");
        using var log = new LogCapture();
        Start();
        Assert.Contains(log.Lines, line => line.Contains("It stays at version 99"));

        var merged = new List<(bool, string, int, int)>();
        // File.Exists is asked inside the handler, because the temporary copy has to be there
        // while the merge runs.
        SqliteDatabaseMgr.UpdateDatabaseHandler = (temp, local, shippedVersion, localVersion) => merged.Add((File.Exists(temp), local, shippedVersion, localVersion));
        Start();
        Assert.Equal([(true, LocalFiles.PathOf("database.db"), 100, 99)], merged);
    }

    [Fact]
    public void WhatIsNoDatabaseIsReplacedButNotLost()
    {
        // The second round finds database.db.damaged taken and must choose another name, or the
        // first text would be lost.
        foreach (var text in new[] { "all my medals", "and my coats" })
        {
            LocalFiles.WriteText("database.db", text);
            Start();
        }

        Assert.Equal(100, Convert.ToInt32(Read(Version)));
        Assert.Equal("all my medals", LocalFiles.ReadText("database.db.damaged"));
        Assert.Equal("and my coats", LocalFiles.ReadText("database.db.damaged2"));
    }

    [Fact]
    public void ADatabaseThatAnotherWindowWritesToStaysWhereItIs()
    {
        Start();
        var other = new SqliteHelper("database.db");
        // Holds the lock across the next Start. A database that cannot be read for this reason
        // must not be taken for a damaged one and moved away.
        other.ExecuteSql("BEGIN EXCLUSIVE; CREATE TABLE Medals (id INTEGER)", throwException: true);
        Start();
        other.ExecuteSql("COMMIT", throwException: true);
        other.CloseConnection();
        // Medals was committed to the file that was there before Start, so finding it shows that
        // the file was not replaced.
        Assert.True(SqliteHelperMgr.Helper.HasTable("Medals"));
    }

    [Fact]
    public void TwoGamesThatStartTogetherInstallItOnce()
    {
        using var log = new LogCapture();
        // Four threads install at once. Afterwards database.db must be the only file, with no
        // temporary or damaged copy beside it.
        Parallel.For(0, 4, _ => new WorldObject("boot").AddComponent<SqliteDatabaseMgr>());
        Assert.Equal(["database.db"], Directory.GetFiles(Host.DataFolder).Select(Path.GetFileName));
        log.AssertNoErrors();
    }

    [Fact]
    public void RecordsAreWrittenChangedAndRemovedByTheirKey()
    {
        var database = new SqliteHelper("test.db");
        database.CreateTable(new Pilot());
        Assert.True(database.HasTable("Pilot") && database.HasColumn("Pilot", "NAME"));
        // Column names match in any case but only as a whole, and a quote in a table name stays
        // part of the name.
        Assert.False(database.HasColumn("Pilot", "nam") || database.HasTable("Pilot' OR '1'='1"));

        Assert.Equal(2, database.InsertArray([new Pilot { id = 1, idleTime = 5 }, new Pilot { id = 2, idleTime = 5 }]));
        // The results are counts of changed rows. The row is found by id and its other columns are
        // overwritten.
        Assert.Equal(1, database.Update(new Pilot { id = 2, name = "Ann", idleTime = 5, hours = 1.5f }));
        Assert.Equal(1, database.Delete(new Pilot { id = 1, idleTime = 5 }));
        using (var row = database.ExecuteQuery("SELECT id, name, hours FROM Pilot"))
        {
            Assert.True(row.Read());
            Assert.Equal((2, "Ann", 1.5), (row.GetInt64(0), row.GetString(1), row.GetDouble(2)));
            Assert.False(row.Read());
        }

        database.CloseConnection();
        Assert.Equal("Not Connect", Assert.Throws<InvalidOperationException>(() => database.HasTable("Pilot")).Message);
    }

    [Fact]
    public void OfManyRecordsAllAreAddedOrNone()
    {
        var database = new SqliteHelper("test.db");
        // Made by hand for the CHECK: 11 is not below 10, so the second record fails and the
        // first, already inserted, has to be taken back.
        database.ExecuteSql("CREATE TABLE Pilot (id INTEGER PRIMARY KEY, name TEXT UNIQUE ON CONFLICT ABORT, idleTime INTEGER CHECK (idleTime < 10), hours REAL)");
        using var log = new LogCapture();
        Assert.Equal(0, database.InsertArray([new Pilot { id = 1 }, new Pilot { id = 2, name = "Ann", idleTime = 11 }]));
        Assert.Single(log.Lines);
        Assert.Equal(0L, database.ExecuteQuery("SELECT count(*) FROM Pilot") is var rows && rows.Read() ? rows.GetInt64(0) : -1);
        // A table name cannot be a parameter in SQL, so one with other characters has to be
        // refused before the statement is built.
        Assert.Throws<ArgumentException>(() => database.Delete(new Pilot { TableName = "Pilot; DROP TABLE Pilot" }));
        database.CloseConnection();
    }

    [Fact]
    public void OtherDatabasesAreReachedInTheDataFolderOnly()
    {
        var database = new SqliteHelper("test.db");
        // All three must work: attaching inside the data folder, detaching, and a plain VACUUM,
        // for which SQLite attaches a temporary database itself.
        database.ExecuteSql($"ATTACH '{LocalFiles.PathOf("other.db")}' AS other; DETACH other; VACUUM", throwException: true);
        // Three ways to a file outside the data folder: by path, as the target of VACUUM INTO and
        // as a file URI.
        foreach (var way in new[] { "ATTACH '{0}' AS other", "VACUUM INTO '{0}'", "ATTACH 'file:{0}' AS other" })
            Assert.Throws<SqliteException>(() => database.ExecuteSql(string.Format(way, Path.GetTempPath() + "stolen.db"), throwException: true));

        database.CloseConnection();
    }

    [Fact]
    public void SqlNullIsAnEmptyTextButNoNumber()
    {
        using var log = new LogCapture();
        var pilot = new Pilot { name = "Ann", idleTime = 3 };
        // NULL turns the text into "", but the number keeps its 3 and the failed conversion is
        // logged once.
        pilot.Import(new Dictionary<string, object?> { ["name"] = DBNull.Value, ["idleTime"] = DBNull.Value });
        Assert.Equal(("", 3), (pilot.name, pilot.idleTime));
        Assert.Contains("InvalidCastException", Assert.Single(log.Lines));

        // For a type it does not support, the method logs a line and returns the value as it came,
        // still a long.
        Assert.Equal(5L, Pilot.ConvertToBaseType(5L, typeof(uint)));
        Assert.EndsWith("UInt32 not support ", log.Lines.Last());
    }

    /// <summary>
    /// The name is compared without regard to case, and one leading underscore is allowed but not
    /// two.
    /// </summary>
    [Theory]
    [InlineData("ID", true)]
    [InlineData("_id", true)]
    [InlineData("__id", false)]
    public void AKeyIsKnownByItsPrefix(string name, bool isKey) => Assert.Equal(isKey, new Column(typeof(int), name, 1).IsPrimaryKey);

    [Fact]
    public void ARecordTakesWhatFits()
    {
        using var log = new LogCapture();
        var pilot = new Pilot { name = "Ann", idleTime = 3 };
        // Each field is converted by itself: "many" is no number, so idleTime stays 3 and the one
        // log line is written, while 2L becomes 2f and "12" becomes 12. A column without a field
        // is skipped silently.
        pilot.Import(new Dictionary<string, object?> { ["idleTime"] = "many", ["hours"] = 2L, ["id"] = "12", ["unknown"] = 1 });
        Assert.Equal(("Ann", 3, 2f, 12L), (pilot.name, pilot.idleTime, pilot.hours, pilot.id));
        Assert.Single(log.Lines);
    }

    /// <summary>
    /// Completed is read without a frame in between, so the installation has to be finished when
    /// AddComponent returns.
    /// </summary>
    static void Start() => Assert.True(new WorldObject("boot").AddComponent<SqliteDatabaseMgr>().Completed);

    static object Read(string sql)
    {
        using var row = SqliteHelperMgr.Helper.ExecuteQuery(sql);
        return row.Read() ? row.GetValue(0) : "";
    }

    /// <summary>
    /// The public fields become the columns; id and TableName are inherited from DBModel.
    /// </summary>
    sealed class Pilot() : DBModel<Pilot>()
    {
        public string? name;
        public int idleTime;
        public float hours;
    }
}
