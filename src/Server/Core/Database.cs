using System.Collections.Concurrent;
using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Brimoth.GameServer;

/// <summary>
/// Accounts, their records, mails, guilds and the answers that may be asked for again: one SQLite file. What a call changes goes
/// in whole or not at all, and is safe when <see cref="Write"/> ends: a kill at any moment loses nothing that was
/// answered and leaves no partial change. Calls that come while the disk is busy share the next transaction.
/// </summary>
public sealed class Database : IDisposable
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

    /// <summary>Ended sessions are kept for a while, so that their clients are told of the newer login.</summary>
    private const int KeptSessions = 8;

    /// <summary>Keyed by place first, so that the answers of one batch are adjacent and share a database page.</summary>
    private static readonly string AnswersOf =
        $"FROM answer WHERE account = $1 AND place IN ({string.Join(',', Enumerable.Range(0, LastAnswers.Count))})";

    private readonly Lock _gate = new();
    private readonly string _copy;
    private readonly SqliteConnection _connection;
    private readonly Dictionary<string, SqliteCommand> _commands = [];
    private readonly ConcurrentQueue<(Changes Changes, TaskCompletionSource Done)> _queue = [];
    private readonly List<(Changes Changes, TaskCompletionSource Done)> _batch = [];
    private int _isWriting;

    public Database(string file)
    {
        _copy = Path.ChangeExtension(file, null) + "-copy.db";
        _connection = new($"Data Source={file};Pooling=False");
        try
        {
            if (new FileInfo(file) is { Exists: true, Length: 0 })
            {
                // Once made, it never is: SQLite would begin anew without a word, and delete the log.
                throw new SqliteException("the file is empty.", SQLitePCL.raw.SQLITE_CORRUPT);
            }

            _connection.Open();

            // One by one: of several statements in one command, only the first reports what went wrong.
            using var command = _connection.CreateCommand();
            foreach (var statement in Schema.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            {
                command.CommandText = statement;
                command.ExecuteNonQuery();
            }

            command.CommandText = "PRAGMA quick_check(1)";
            if (command.ExecuteScalar() is not "ok" || HasUnreadable(command))
            {
                throw new SqliteException("the file is damaged.", SQLitePCL.raw.SQLITE_CORRUPT);
            }

            EmptyLog(command);
            Copy(command);
        }
        catch (SqliteException exception)
        {
            _connection.Dispose();
            if (exception.SqliteErrorCode == SQLitePCL.raw.SQLITE_FULL && new FileInfo(file) is { Exists: true, Length: 0 })
            {
                // The next start would take it for a damaged one.
                File.Delete(file);
            }

            throw exception.SqliteErrorCode switch
            {
                SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB =>
                    new ServerStartException(StartProblem.AccountsDamaged, SetAside(file), exception),
                SQLitePCL.raw.SQLITE_FULL => new ServerStartException(StartProblem.DiskFull, file, exception),
                SQLitePCL.raw.SQLITE_READONLY or SQLitePCL.raw.SQLITE_CANTOPEN or SQLitePCL.raw.SQLITE_PERM =>
                    new ServerStartException(StartProblem.FolderUnusable, Path.GetDirectoryName(file)!, exception),
                _ => new IOException($"The accounts in {file} can't be used: {exception.Message}", exception),
            };
        }
    }

    /// <summary>The account of a login, made when there is none.</summary>
    public int FindOrMakeAccount(byte[] login)
    {
        lock (_gate)
        {
            if (Scalar("SELECT id FROM account WHERE login = $1", login) is long id)
            {
                return (int)id;
            }

            return (int)(long)Scalar("INSERT INTO account (login) VALUES ($1) RETURNING id", login)!;
        }
    }

    /// <summary>The account of a session key, and whether a later login has ended that session.</summary>
    public (int Account, bool IsEnded)? FindSession(byte[] key)
    {
        lock (_gate)
        {
            using var row = Command("""
                SELECT account, number < (SELECT max(number) FROM session latest WHERE latest.account = session.account)
                FROM session WHERE key = $1
                """, key).ExecuteReader();
            return row.Read() ? (row.GetInt32(0), row.GetBoolean(1)) : null;
        }
    }

    public Dictionary<string, byte[]> Records(int account)
    {
        lock (_gate)
        {
            var records = new Dictionary<string, byte[]>();
            using var rows = Command("SELECT family, value FROM record WHERE account = $1", account).ExecuteReader();
            while (rows.Read())
            {
                records[rows.GetString(0)] = (byte[])rows[1];
            }

            return records;
        }
    }

    public List<byte[]> Mails(int account) => Blobs("SELECT value FROM mail WHERE account = $1 ORDER BY idx", account);

    public List<byte[]> Guilds() => Blobs("SELECT value FROM guild");

    public List<(int Place, long Number, byte[] Body)> Answers(int account)
    {
        lock (_gate)
        {
            var answers = new List<(int, long, byte[])>();
            using var rows = Command($"SELECT place, number, body {AnswersOf}", account).ExecuteReader();
            while (rows.Read())
            {
                answers.Add((rows.GetInt32(0), rows.GetInt64(1), (byte[])rows[2]));
            }

            return answers;
        }
    }

    public bool IsNameTaken(string name)
    {
        lock (_gate)
        {
            return Scalar("SELECT 1 FROM account WHERE name = $1", name) is not null;
        }
    }

    /// <summary>
    /// Completes when all changes are stored, or fails with none stored. Group commit: the first caller also writes for those
    /// that arrive meanwhile, so there is no writer thread.
    /// </summary>
    public Task Write(Changes changes)
    {
        var done = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        _queue.Enqueue((changes, done));
        while (!_queue.IsEmpty && Interlocked.CompareExchange(ref _isWriting, 1, 0) == 0)
        {
            WriteBatch();
            Interlocked.Exchange(ref _isWriting, 0);
        }

        return done.Task;
    }

    public void Dispose()
    {
        lock (_gate)
        {
            _connection.Dispose();
        }
    }

    /// <summary>
    /// SQLite's check sees only how the file is built. Damage inside a text would let the server start, and then fail every login.
    /// </summary>
    private static bool HasUnreadable(SqliteCommand command)
    {
        command.CommandText = """
            SELECT 1 FROM (SELECT value FROM record UNION ALL SELECT value FROM mail UNION ALL SELECT value FROM guild)
            WHERE NOT json_valid(CAST(value AS TEXT)) LIMIT 1
            """;
        return command.ExecuteScalar() is not null;
    }

    /// <summary>
    /// Keeps a damaged file and its log under another name: the player's data may still be recovered from them. The last copy takes its
    /// place.
    /// </summary>
    private string SetAside(string file)
    {
        var time = DateTime.Now.ToString("yyyy-MM-dd-HHmmss", CultureInfo.InvariantCulture);
        var kept = Path.ChangeExtension(file, null) + $"-damaged-{time}.db";
        File.Move(file, kept);
        if (File.Exists(file + "-wal"))
        {
            File.Move(file + "-wal", kept + "-wal");
        }

        if (File.Exists(_copy))
        {
            File.Move(_copy, file);
        }

        return kept;
    }

    /// <summary>
    /// Moves what only the log beside the file holds into the file: a server is mostly killed, never closed, and a copy of the file
    /// alone should be worth something.
    /// </summary>
    private static void EmptyLog(SqliteCommand command)
    {
        try
        {
            command.CommandText = "PRAGMA wal_checkpoint(TRUNCATE)";
            command.ExecuteNonQuery();
        }
        catch (SqliteException exception)
        {
            // As on a full disk. The log goes on to hold it.
            ServerLog.Line($"The accounts stay in their log: {exception.Message}");
        }
    }

    /// <summary>
    /// Once a day, for the day on which the file turns out to be damaged. A new copy takes the place of the last one when it is whole.
    /// </summary>
    private void Copy(SqliteCommand command)
    {
        command.CommandText = "SELECT 1 FROM account";
        if (command.ExecuteScalar() is null || File.GetLastWriteTime(_copy).Date == DateTime.Today)
        {
            return;
        }

        var file = _copy + "-new";
        try
        {
            File.Delete(file);
            using (var next = new SqliteConnection($"Data Source={file};Pooling=False"))
            {
                _connection.BackupDatabase(next);
            }

            File.Move(file, _copy, overwrite: true);
        }
        catch (Exception exception) when (exception is SqliteException or IOException or UnauthorizedAccessException)
        {
            // As on a full disk. The last copy stays.
            ServerLog.Line($"The accounts can't be copied: {exception.Message}");
        }
    }

    private void WriteBatch()
    {
        _batch.Clear();
        while (_queue.TryDequeue(out var next))
        {
            _batch.Add(next);
        }

        if (Transact(_batch.Select(call => call.Changes)) is null)
        {
            _batch.ForEach(call => call.Done.SetResult());
            return;
        }

        // The batch failed: retry one by one, so that only the faulty call fails.
        foreach (var (changes, done) in _batch)
        {
            if (Transact([changes]) is { } exception)
            {
                done.SetException(exception);
            }
            else
            {
                done.SetResult();
            }
        }
    }

    /// <summary>The exception, or null when all is stored. It never throws: the calls of a whole batch wait for its end.</summary>
    private Exception? Transact(IEnumerable<Changes> all)
    {
        lock (_gate)
        {
            try
            {
                Run("BEGIN IMMEDIATE");
                foreach (var changes in all)
                {
                    Store(changes);
                }

                Run("COMMIT");
                return null;
            }
            catch (Exception exception)
            {
                try
                {
                    Run("ROLLBACK");
                }
                catch (Exception)
                {
                    // The failure has ended the transaction already, or the server is ending.
                }

                return exception;
            }
        }
    }

    private void Store(Changes changes)
    {
        var id = changes.Account;
        foreach (var (family, value) in changes.Records)
        {
            Run("INSERT INTO record VALUES ($1, $2, $3) ON CONFLICT DO UPDATE SET value = excluded.value", id, family, value);
        }

        foreach (var (idx, value) in changes.Mails)
        {
            if (value is null)
            {
                Run("DELETE FROM mail WHERE account = $1 AND idx = $2", id, idx);
            }
            else
            {
                Run("INSERT INTO mail VALUES ($1, $2, $3) ON CONFLICT DO UPDATE SET value = excluded.value", id, idx, value);
            }
        }

        foreach (var (guild, value) in changes.Guilds)
        {
            Run("INSERT INTO guild VALUES ($1, $2) ON CONFLICT DO UPDATE SET value = excluded.value", guild, value);
        }

        if (changes.Name is { } name)
        {
            Run("UPDATE account SET name = $2 WHERE id = $1", id, name);
        }

        if (changes.SessionKey is { } key)
        {
            Run($"DELETE {AnswersOf}", id);
            Run("INSERT INTO session SELECT $2, $1, coalesce(max(number), 0) + 1 FROM session WHERE account = $1", id, key);
            Run(
                "DELETE FROM session WHERE account = $1 AND number <= (SELECT max(number) FROM session WHERE account = $1) - $2",
                id, KeptSessions);
        }

        if (changes.Answer is { } answer)
        {
            Run("""
                INSERT INTO answer VALUES ($1, $2, $3, $4)
                ON CONFLICT DO UPDATE SET number = excluded.number, body = excluded.body
                """, id, answer.Place, answer.Number, answer.Body);
        }

        if (changes.IsDeleted)
        {
            // It would bring him back. The next start makes another.
            File.Delete(_copy);
            Run("DELETE FROM record WHERE account = $1", id);
            Run("DELETE FROM mail WHERE account = $1", id);
            Run($"DELETE {AnswersOf}", id);
            Run("DELETE FROM session WHERE account = $1", id);
            Run("DELETE FROM account WHERE id = $1", id);
        }
    }

    private List<byte[]> Blobs(string sql, params ReadOnlySpan<object> values)
    {
        lock (_gate)
        {
            var blobs = new List<byte[]>();
            using var rows = Command(sql, values).ExecuteReader();
            while (rows.Read())
            {
                blobs.Add((byte[])rows[0]);
            }

            return blobs;
        }
    }

    private void Run(string sql, params ReadOnlySpan<object> values) => Command(sql, values).ExecuteNonQuery();

    private object? Scalar(string sql, params ReadOnlySpan<object> values) => Command(sql, values).ExecuteScalar();

    /// <summary>Statements are prepared once; $1, $2, ... stand for the values.</summary>
    private SqliteCommand Command(string sql, params ReadOnlySpan<object> values)
    {
        if (!_commands.TryGetValue(sql, out var command))
        {
            command = _connection.CreateCommand();
            command.CommandText = sql;
            for (var i = 1; i <= values.Length; i++)
            {
                command.Parameters.Add(new SqliteParameter { ParameterName = $"${i}" });
            }

            _commands[sql] = command;
        }

        for (var i = 0; i < values.Length; i++)
        {
            command.Parameters[i].Value = values[i];
        }

        return command;
    }
}
