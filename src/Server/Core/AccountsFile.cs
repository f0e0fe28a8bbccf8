using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Brimoth.GameServer;

/// <summary>
/// Opens the file of the accounts. A damaged one is set aside, and the next start goes on with the copy beside it. So it does when a
/// start was ended in between: no file, but a copy.
/// </summary>
internal static class AccountsFile
{
    private const string Schema = """
        PRAGMA locking_mode = EXCLUSIVE;
        PRAGMA journal_mode = WAL;
        PRAGMA synchronous = NORMAL;
        PRAGMA wal_autocheckpoint = 4000;
        CREATE TABLE IF NOT EXISTS account (id INTEGER PRIMARY KEY AUTOINCREMENT, login BLOB NOT NULL UNIQUE,
            name TEXT UNIQUE COLLATE NOCASE);
        CREATE TABLE IF NOT EXISTS session (key BLOB PRIMARY KEY, account INTEGER NOT NULL, number INTEGER NOT NULL) WITHOUT ROWID;
        CREATE INDEX IF NOT EXISTS session_account ON session (account, number);
        CREATE TABLE IF NOT EXISTS record (account INTEGER, family TEXT, value BLOB NOT NULL,
            PRIMARY KEY (account, family)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS mail (account INTEGER, idx INTEGER, value BLOB NOT NULL,
            PRIMARY KEY (account, idx)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS answer (account INTEGER, place INTEGER, number INTEGER NOT NULL, body BLOB NOT NULL,
            PRIMARY KEY (place, account)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS guild (id INTEGER PRIMARY KEY, value BLOB NOT NULL);
        """;

    /// <summary>SQLite's name for it is SQLITE_IOERR_CORRUPTFS: the disk itself has lost a block, and no later try will find it.</summary>
    private const int UnreadableBlock = 8458;

    /// <exception cref="ServerStartException">The player can help.</exception>
    public static SqliteConnection Open(string file, string? copy)
    {
        if (!File.Exists(file) && File.Exists(copy))
        {
            // The log of the file that was there would change the copy.
            Keep(file, NameKept(file));
            File.Move(copy, file, overwrite: true);
        }

        var connection = Connect(file);
        try
        {
            if (new FileInfo(file) is { Exists: true, Length: 0 })
            {
                // Once made, it never is: SQLite would begin anew without a word, and delete the log.
                throw new SqliteException("the file is empty.", SQLitePCL.raw.SQLITE_CORRUPT);
            }

            connection.Open();

            // One by one: of several statements in one command, only the first reports what went wrong.
            var sql = new Statements(connection);
            foreach (var statement in Schema.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            {
                sql.Run(statement);
            }

            Check(sql);
            return connection;
        }
        catch (SqliteException exception)
        {
            connection.Dispose();
            if (exception.SqliteErrorCode == SQLitePCL.raw.SQLITE_FULL && new FileInfo(file) is { Exists: true, Length: 0 })
            {
                // The next start would take it for a damaged one.
                File.Delete(file);
            }

            throw exception.SqliteErrorCode switch
            {
                _ when IsDamage(exception) => new ServerStartException(StartProblem.AccountsDamaged, SetAside(file, copy), exception),
                SQLitePCL.raw.SQLITE_FULL => new ServerStartException(StartProblem.DiskFull, file, exception),
                SQLitePCL.raw.SQLITE_READONLY or SQLitePCL.raw.SQLITE_CANTOPEN or SQLitePCL.raw.SQLITE_PERM =>
                    new ServerStartException(StartProblem.FolderUnusable, Path.GetDirectoryName(file)!, exception),
                _ => new IOException($"The accounts in {file} can't be used: {exception.Message}", exception),
            };
        }
    }

    /// <summary>No pool: a closed file can be moved at once.</summary>
    public static SqliteConnection Connect(string file) =>
        new(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ConnectionString);

    public static bool IsDamage(Exception exception) => exception
        is SqliteException { SqliteErrorCode: SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB }
        or SqliteException { SqliteExtendedErrorCode: UnreadableBlock or SQLitePCL.raw.SQLITE_IOERR_SHORT_READ };

    /// <summary>
    /// SQLite's own check sees only how the file is built. Damage inside a text would let the server start, and then fail every login.
    /// </summary>
    /// <exception cref="SqliteException">The file is damaged.</exception>
    public static void Check(Statements sql)
    {
        const string unreadable = """
            SELECT 1 FROM (SELECT value FROM record UNION ALL SELECT value FROM mail UNION ALL SELECT value FROM guild)
            WHERE NOT json_valid(CAST(value AS TEXT)) LIMIT 1
            """;

        // In this order: SQLite's check would take a disk that is just out of reach for damage.
        if (sql.Scalar(unreadable) is not null || sql.Scalar("PRAGMA integrity_check(1)") is not "ok")
        {
            throw new SqliteException("the file is damaged.", SQLitePCL.raw.SQLITE_CORRUPT);
        }
    }

    /// <summary>
    /// Keeps a damaged file and its log under another name: the player's data may still be recovered from them. So it does with a copy
    /// that is damaged too: the player is promised only what the next start will find.
    /// </summary>
    private static string SetAside(string file, string? copy)
    {
        var kept = NameKept(file);
        Keep(file, kept);
        if (File.Exists(copy) && IsDamaged(copy))
        {
            Keep(copy, kept + "-copy");
        }

        return kept;
    }

    private static string NameKept(string file) =>
        Path.ChangeExtension(file, null) + $"-damaged-{DateTime.Now.ToString("yyyy-MM-dd-HHmmss", CultureInfo.InvariantCulture)}.db";

    /// <summary>The file and its logs, as far as they are there. The file goes first: without its log it might look whole, and be older.</summary>
    private static void Keep(string file, string kept)
    {
        foreach (var part in (ReadOnlySpan<string>)["", "-wal", "-journal"])
        {
            if (File.Exists(file + part))
            {
                File.Move(file + part, kept + part, overwrite: true);
            }
        }
    }

    private static bool IsDamaged(string copy)
    {
        using var connection = Connect(copy);
        try
        {
            connection.Open();
            Check(new(connection));
            return false;
        }
        catch (SqliteException exception)
        {
            // An empty one lacks its tables. One that just can't be read now may be whole.
            return IsDamage(exception) || exception.SqliteErrorCode == SQLitePCL.raw.SQLITE_ERROR;
        }
    }
}
