namespace SqliteORM;

/// <summary>SQLite's storage types.</summary>
public enum ColType
{
    INTEGER = 0,
    TEXT = 1,
    REAL = 2,
    BLOB = 3,
}
