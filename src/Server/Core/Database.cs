using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;

namespace Brimoth.GameServer;

/// <summary>
/// Accounts, their records, mails, guilds and the answers that may be asked for again: one SQLite file. What a call changes goes
/// in whole or not at all, and is safe when <see cref="Write"/> ends: a kill at any moment loses nothing that was
/// answered and leaves no partial change. Calls that come while the disk is busy share the next transaction.
/// </summary>
public sealed class Database : IDisposable
{
    /// <summary>Ended sessions are kept for a while, so that their clients are told of the newer login.</summary>
    private const int KeptSessions = 8;

    /// <summary>Keyed by place first, so that the answers of one batch are adjacent and share a database page.</summary>
    private static readonly string AnswersOf =
        $"FROM answer WHERE account = $1 AND place IN ({string.Join(',', Enumerable.Range(0, LastAnswers.Count))})";

    private readonly Lock _gate = new();

    /// <summary>Held from the reading of the accounts until their copy is in its place. Taken before <see cref="_gate"/>.</summary>
    private readonly Lock _copying = new();

    private readonly TaskCompletionSource _damaged = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly string? _copy;
    private readonly SqliteConnection _connection;
    private readonly Statements _sql;
    private readonly ConcurrentQueue<(Changes Changes, TaskCompletionSource Done)> _queue = [];
    private readonly List<(Changes Changes, TaskCompletionSource Done)> _batch = [];
    private readonly PeriodicTimer _copyTimer = new(TimeSpan.FromMinutes(10));
    private int _isWriting;

    /// <param name="file">":memory:" for accounts that nobody keeps, nor copies.</param>
    public Database(string file)
    {
        _copy = file == ":memory:" ? null : Path.Combine(Path.GetDirectoryName(file)!, ServerProcess.AccountsCopy);
        _connection = AccountsFile.Open(file, _copy);
        _sql = new(_connection);
    }

    /// <summary>Ends when the file turns out to be damaged while it is in use. Only a new start can help.</summary>
    public Task Damaged => _damaged.Task;

    /// <summary>The account of a login, made when there is none.</summary>
    public int FindOrMakeAccount(byte[] login)
    {
        lock (_gate)
        {
            if (_sql.Scalar("SELECT id FROM account WHERE login = $1", login) is long id)
            {
                return (int)id;
            }

            return (int)(long)_sql.Scalar("INSERT INTO account (login) VALUES ($1) RETURNING id", login)!;
        }
    }

    /// <summary>The account of a session key, and whether a later login has ended that session.</summary>
    public (int Account, bool IsEnded)? FindSession(byte[] key)
    {
        lock (_gate)
        {
            using var row = _sql.Command("""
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
            using var rows = _sql.Command("SELECT family, value FROM record WHERE account = $1", account).ExecuteReader();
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
            using var rows = _sql.Command($"SELECT place, number, body {AnswersOf}", account).ExecuteReader();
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
            return _sql.Scalar("SELECT 1 FROM account WHERE name = $1", name) is not null;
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

    /// <summary>Copies the accounts now and every few minutes, for the day on which their file turns out to be damaged.</summary>
    public async Task KeepCopied()
    {
        do
        {
            try
            {
                lock (_copying)
                {
                    Copy([]);
                }
            }
            catch (Exception exception)
            {
                ServerLog.Line($"The accounts can't be copied: {exception.Message}");
                Report(exception);
            }
        }
        while (await _copyTimer.WaitForNextTickAsync());
    }

    /// <summary>Tells of an exception that a call has met, which may be the file's.</summary>
    public void Report(Exception exception)
    {
        if (AccountsFile.IsDamage(exception))
        {
            _damaged.TrySetResult();
        }
    }

    public void Dispose()
    {
        _copyTimer.Dispose();
        lock (_gate)
        {
            _connection.Dispose();
        }
    }

    /// <summary>
    /// Puts a new copy in the place of the last one, which stays until then. Before that, the log beside the file is emptied into it:
    /// a server is mostly killed, never closed, and what the log alone holds is lost with its first damaged block.
    /// </summary>
    /// <param name="deletions">What the copy has no longer, though the file still has it.</param>
    /// <returns>False when there is no new copy, since nobody has an account or the disk is full.</returns>
    /// <exception cref="SqliteException">The accounts are damaged.</exception>
    private bool Copy(IReadOnlyCollection<Changes> deletions)
    {
        var file = _copy + "-new";
        try
        {
            File.Delete(file);
            using (var connection = AccountsFile.Connect(file))
            {
                connection.Open();
                var sql = new Statements(connection);
                sql.Run("PRAGMA synchronous = OFF");
                lock (_gate)
                {
                    _sql.Run("PRAGMA wal_checkpoint(TRUNCATE)");
                    _connection.BackupDatabase(connection);
                }

                // One file, which can be moved.
                sql.Run("PRAGMA journal_mode = DELETE");
                foreach (var changes in deletions)
                {
                    Store(sql, changes);
                }

                AccountsFile.Check(sql);
                if (sql.Scalar("SELECT 1 FROM account") is null)
                {
                    return false;
                }
            }

            using (var written = File.OpenWrite(file))
            {
                written.Flush(flushToDisk: true);
            }

            File.Move(file, _copy!, overwrite: true);
            return true;
        }
        catch (Exception exception) when (!AccountsFile.IsDamage(exception))
        {
            ServerLog.Line($"The accounts can't be copied: {exception.Message}");
            return false;
        }
        finally
        {
            // On a full disk it would take the player's last room.
            File.Delete(file);
        }
    }

    private void WriteBatch()
    {
        _batch.Clear();
        while (_queue.TryDequeue(out var next))
        {
            _batch.Add(next);
        }

        if (Transact([.. _batch.Select(call => call.Changes)]) is null)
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
    private Exception? Transact(Changes[] all)
    {
        if (_copy is null || Array.FindAll(all, static changes => changes.IsDeleted) is not { Length: > 0 } deletions)
        {
            return StoreAll(all);
        }

        // The copy first: whatever ends the server in between, it brings back nobody who has been told that he is deleted.
        lock (_copying)
        {
            try
            {
                if (!Copy(deletions))
                {
                    File.Delete(_copy);
                }
            }
            catch (Exception exception)
            {
                return exception;
            }

            return StoreAll(all);
        }
    }

    private Exception? StoreAll(Changes[] all)
    {
        lock (_gate)
        {
            try
            {
                _sql.Run("BEGIN IMMEDIATE");
                foreach (var changes in all)
                {
                    Store(_sql, changes);
                }

                _sql.Run("COMMIT");
                return null;
            }
            catch (Exception exception)
            {
                try
                {
                    _sql.Run("ROLLBACK");
                }
                catch (Exception)
                {
                    // The failure has ended the transaction already, or the server is ending.
                }

                return exception;
            }
        }
    }

    private static void Store(Statements sql, Changes changes)
    {
        var id = changes.Account;
        foreach (var (family, value) in changes.Records)
        {
            sql.Run("INSERT INTO record VALUES ($1, $2, $3) ON CONFLICT DO UPDATE SET value = excluded.value", id, family, value);
        }

        foreach (var (idx, value) in changes.Mails)
        {
            if (value is null)
            {
                sql.Run("DELETE FROM mail WHERE account = $1 AND idx = $2", id, idx);
            }
            else
            {
                sql.Run("INSERT INTO mail VALUES ($1, $2, $3) ON CONFLICT DO UPDATE SET value = excluded.value", id, idx, value);
            }
        }

        foreach (var (guild, value) in changes.Guilds)
        {
            sql.Run("INSERT INTO guild VALUES ($1, $2) ON CONFLICT DO UPDATE SET value = excluded.value", guild, value);
        }

        if (changes.Name is { } name)
        {
            sql.Run("UPDATE account SET name = $2 WHERE id = $1", id, name);
        }

        if (changes.SessionKey is { } key)
        {
            sql.Run($"DELETE {AnswersOf}", id);
            sql.Run("INSERT INTO session SELECT $2, $1, coalesce(max(number), 0) + 1 FROM session WHERE account = $1", id, key);
            sql.Run(
                "DELETE FROM session WHERE account = $1 AND number <= (SELECT max(number) FROM session WHERE account = $1) - $2",
                id, KeptSessions);
        }

        if (changes.Answer is { } answer)
        {
            sql.Run("""
                INSERT INTO answer VALUES ($1, $2, $3, $4)
                ON CONFLICT DO UPDATE SET number = excluded.number, body = excluded.body
                """, id, answer.Place, answer.Number, answer.Body);
        }

        if (changes.IsDeleted)
        {
            sql.Run("DELETE FROM record WHERE account = $1", id);
            sql.Run("DELETE FROM mail WHERE account = $1", id);
            sql.Run($"DELETE {AnswersOf}", id);
            sql.Run("DELETE FROM session WHERE account = $1", id);
            sql.Run("DELETE FROM account WHERE id = $1", id);
        }
    }

    private List<byte[]> Blobs(string sql, params ReadOnlySpan<object> values)
    {
        lock (_gate)
        {
            var blobs = new List<byte[]>();
            using var rows = _sql.Command(sql, values).ExecuteReader();
            while (rows.Read())
            {
                blobs.Add((byte[])rows[0]);
            }

            return blobs;
        }
    }
}
