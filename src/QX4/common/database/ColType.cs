namespace SqliteORM;

/// <summary>The kinds of values that SQLite stores.</summary>
public enum ColType
{
    INTEGER = 0,
    TEXT = 1,
    REAL = 2,
    BLOB = 3,
}
