/*
 * Turns the encoded body of a request into an encoded answer, and keeps in memory the accounts and
 * sessions that calls work on. Answer waits for the tables, Handle decodes and checks the request
 * and finds its account, and the outer Run takes that account's gate. Work then supplies a Call,
 * in which the inner Run executes the rule and Store writes the result. Memory is committed only
 * after the database write has succeeded; on a refusal or failure the account is rolled back,
 * since its object outlives the call. Change and WithSession use Work and Store without a request.
 */
using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Brimoth.GameServer;

/// <summary>
/// Answers calls: reads the body, finds session and rule, runs the rule under the account's lock, stores what has changed
/// together with the answer, and only then sends it.
/// </summary>
public sealed class GameService : IDisposable
{
    private const int MaxLoginIdLength = 200;
    private const int KeyBytes = 24;

    private readonly Database _database;
    private readonly MessageHelper _codec;
    private readonly Task _ready;
    private readonly ConcurrentDictionary<int, Account> _accounts = [];
    /// <summary>
    /// Keyed by the plain session key, which the database knows only as a hash. It is empty after a
    /// start and fills as FindSession meets keys that are still valid.
    /// </summary>
    private readonly ConcurrentDictionary<string, Account> _sessions = [];

    /// <param name="ready">Ends when the tables are loaded; the first calls wait for it.</param>
    public GameService(ServerOptions options, Database accounts, Definitions definitions, Task ready)
    {
        _database = accounts;
        Names = new(accounts);
        Guilds = new(accounts, definitions);
        Profiles = new(ReadProfile);
        _codec = new(CodecSettings.Of(options.Codec ?? options.Data));
        _ready = ready;
        IsDev = options.IsDev;
        AllowsAccountCopy = options.AllowsAccountCopy;
        Definitions = definitions;
    }

    public Definitions Definitions { get; }

    public bool IsDev { get; }

    public bool AllowsAccountCopy { get; }

    internal Database Accounts => _database;

    internal NameRegistry Names { get; }

    internal GuildStore Guilds { get; }

    internal ProfileCache Profiles { get; }

    /// <summary>The framed answer of the session call, which has no body.</summary>
    public byte[] GetSession() => Frame(new GetSesionParamAck { _result = WWWData.STATE.STATE_SUCCESS });

    /// <summary>Every exception becomes an error answer: the client would take any other failure for a bad connection.</summary>
    /// <param name="number">The id that all retries of one request share; 0 without one.</param>
    public async Task<byte[]> Answer(string name, ReadOnlyMemory<byte> body, long number)
    {
        try
        {
            // Awaited inside the try, so that a failed loading of the tables also reaches the
            // client as an error answer.
            await _ready;
            return await Handle(name, body, number);
        }
        catch (Exception exception)
        {
            return Failed(name, exception);
        }
    }

    /// <summary>
    /// The service owns the database that it was given: the host disposes only the service.
    /// </summary>
    public void Dispose() => _database.Dispose();

    /// <summary>Changes the account of a login outside any call, as a rule would: for sample accounts, while no call runs.</summary>
    internal async Task Change(string loginId, Action<Call> change)
    {
        await Work(AccountOf(_database.FindOrMakeAccount(Hash(loginId))), async call =>
        {
            // The login may have been made just now, with a row in the database but no user yet.
            // It is filled before the change sees it.
            if (call.User._id == 0)
            {
                NewAccount.Fill(call);
            }

            change(call);
            await Store(call, 0, []);
            return true;
        });
    }

    /// <summary>A copy of another player's account as it is stored, to read without its lock; null when there is none.</summary>
    public Account? Snapshot(int userId) => new Account(userId, _database) is { User._id: > 0 } account ? account : null;

    /// <summary>Reads the account of a session outside any call; null when the key opens none.</summary>
    internal async Task<T?> WithSession<T>(string key, Func<Call, T> read) where T : class
    {
        await _ready;
        // An unknown key and an ended one are treated alike here.
        if (FindSession(key, out _) is not { } account)
        {
            return null;
        }

        await account.Gate.WaitAsync();
        try
        {
            // The account may have been deleted, or have got a newer login, while this waited for
            // the gate. SessionKey is null until the first use after a start, which adopts its own
            // key; FindSession has just checked that one against the database. From then on a
            // different key is turned away.
            if (account.IsDeleted || (account.SessionKey ??= key) != key)
            {
                return null;
            }

            // Reading brings records up to date, as in any call.
            return await Work(account, async call =>
            {
                StoredTimes.SkipLostYears(account, call.Now);
                var value = read(call);
                await Store(call, 0, []);
                return value;
            });
        }
        catch
        {
            // Without this, what a failed read has half changed would stay in the shared account
            // and could be stored by the next call.
            account.Rollback();
            throw;
        }
        finally
        {
            account.Gate.Release();
        }
    }

    /// <summary>
    /// 24 random bytes become a key of 48 hexadecimal digits.
    /// </summary>
    internal static string MakeKey() => Convert.ToHexString(RandomNumberGenerator.GetBytes(KeyBytes));

    private async Task<byte[]> Handle(string name, ReadOnlyMemory<byte> body, long number)
    {
        if (ReadEnvelope(name, body.Span) is not { } envelope)
        {
            return Frame(Refused(Refusal.OutOfStep));
        }

        if (Rule.Find(name) is not { } rule)
        {
            ServerLog.Once($"{name} has no rule; the neutral answer goes out.");
            return Frame(Refused(Refusal.Silent));
        }

        if (ReadRequest(rule, envelope) is not { } request)
        {
            return Frame(Refused(Refusal.OutOfStep));
        }

        // A login is the one request that needs no session: its account is found by the hash of
        // the login id, or made. The id must have 1 to 200 characters. The number 0 and the empty
        // key make Run skip the search for an earlier answer and the comparison of session keys.
        if (request is ConnectReq login)
        {
            return login._userKey is { Length: > 0 and <= MaxLoginIdLength }
                ? await Run(name, rule, AccountOf(_database.FindOrMakeAccount(Hash(login._userKey))), request, 0, "")
                : Frame(Refused(new(WWWData.STATE.STATE_ERROR)));
        }

        // A key that a later login has replaced is answered with the kick, an unknown one with
        // OutOfStep.
        return FindSession(envelope.RequestKey, out var isEnded) is { } account
            ? await Run(name, rule, account, request, number, envelope.RequestKey)
            : Frame(isEnded ? Kicked() : Refused(Refusal.OutOfStep));
    }

    /// <summary>Null for a body that was not written with the server's key.</summary>
    internal string? ReadText(ReadOnlySpan<byte> body)
    {
        try
        {
            return Encoding.UTF8.GetString(_codec.GetMessage(body).Text);
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    private Envelope? ReadEnvelope(string name, ReadOnlySpan<byte> body)
    {
        try
        {
            return Envelope.Read(_codec.GetMessage(body).Text);
        }
        catch (Exception exception) when (exception is InvalidDataException or JsonException)
        {
            ServerLog.Once($"{name}: the body can't be read. {exception.Message}");
            return null;
        }
    }

    /// <summary>Null for what no client sends.</summary>
    private static ReqParam? ReadRequest(Rule rule, Envelope envelope)
    {
        try
        {
            // The envelope holds the parameters as a string of JSON, so they are parsed in a
            // second step, into the request type that the rule names.
            var request = (ReqParam)WireJson.Read(Encoding.UTF8.GetBytes(envelope.InputParam), rule.Request);
            if (RequestCheck.FindInvalid(request) is not { } member)
            {
                return request;
            }

            ServerLog.Once($"{rule.Name}: the request's {member} is invalid.");
        }
        catch (JsonException exception)
        {
            ServerLog.Once($"{rule.Name}: the request can't be read at {exception.Path}.");
        }

        return null;
    }

    private static AckParam Refused(Refusal refusal)
    {
        // A refusal without an answer of its own gets a new object each time, because the result,
        // and later the user and the time, are written into it.
        var answer = refusal.Answer ?? new();
        (answer._result, answer._resultValue) = (refusal.Code, refusal.Value);
        return answer;
    }

    private static AckParam Kicked() => new()
    {
        _result = WWWData.STATE.STATE_CHECK_BLOCK,
        _blockInfo = new() { _type = BlockInfo.eType.USER_KICK_DEVICE },
    };

    /// <summary>Login ids and session keys open an account: the file holds only their hashes.</summary>
    private static byte[] Hash(string secret) => SHA256.HashData(Encoding.UTF8.GetBytes(secret));

    /// <summary>
    /// Works on a separate copy read from the database, so it needs no gate and sees only what has
    /// been stored. Nothing that the call changes in that copy is written back.
    /// </summary>
    private PlayerProfile? ReadProfile(int userId)
    {
        if (Snapshot(userId) is not { } account)
        {
            return null;
        }

        using var call = new Call(this, account);
        return PlayerProfile.Of(call);
    }

    /// <summary>
    /// Two threads may both construct an account, but GetOrAdd gives both the one that got into the
    /// map. Calls for one id therefore meet at the same gate.
    /// </summary>
    private Account AccountOf(int id) => _accounts.GetOrAdd(id, static (id, database) => new Account(id, database), _database);

    private Account? FindSession(string key, out bool isEnded)
    {
        isEnded = false;
        if (_sessions.TryGetValue(key, out var account))
        {
            return account;
        }

        // The database keeps the last 8 sessions of an account. When login 9 is stored, session 1
        // is deleted, so its key is unknown from then on, while keys 2 to 8 are still reported as
        // ended.
        if (key.Length == 0 || _database.FindSession(Hash(key)) is not { } stored)
        {
            return null;
        }

        isEnded = stored.IsEnded;
        return isEnded ? null : _sessions.GetOrAdd(key, AccountOf(stored.Account));
    }

    private async Task<byte[]> Run(string name, Rule rule, Account account, ReqParam request, long number, string key)
    {
        // Held until the changes are stored, so calls of one account run one after another and
        // each sees the finished result of the last.
        await account.Gate.WaitAsync();
        try
        {
            if (account.IsDeleted)
            {
                return Frame(Refused(Refusal.OutOfStep));
            }

            // A login may have come in between.
            if (key.Length > 0 && (account.SessionKey ??= key) != key)
            {
                return Frame(Kicked());
            }

            // A retry gets the bytes of the first answer and the rule does not run again, so its
            // changes are not made twice.
            if (number != 0 && account.Answers.Find(number) is { } cachedAnswer)
            {
                return cachedAnswer;
            }

            return await Work(account, call => Run(name, rule, call, request, number));
        }
        finally
        {
            account.Gate.Release();
        }
    }

    private async Task<byte[]> Run(string name, Rule rule, Call call, ReqParam request, long number)
    {
        var account = call.Account;
        call.Language = (SupportLanguage.Language)request._nLangType;
        byte[] body;
        try
        {
            StoredTimes.SkipLostYears(account, call.Now);
            var answer = rule.Run(call, request);
            answer._result = WWWData.STATE.STATE_SUCCESS;
            // Framed before the write, because these bytes go into the same transaction as the
            // changes. A retry after a restart can then find them.
            body = Frame(answer, account, call.Now);
            await Store(call, number, body);
        }
        catch (Refusal refusal)
        {
            // Rolled back before framing, so that the user in the answer shows none of the refused
            // changes.
            account.Rollback();
            body = Frame(Refused(refusal), account, call.Now);
        }
        catch (Exception exception) when (exception is not GuildsBusyException)
        {
            // GuildsBusyException is let through to Work, which starts the call again. Other
            // failures return before the answer is remembered, so a retry with the same number
            // runs the rule anew.
            account.Rollback();
            return Failed(name, exception);
        }

        if (number != 0)
        {
            account.Answers.Add(number, body);
        }

        return body;
    }

    /// <summary>Gives the work a call. Work that wants to change guilds while another call does begins again once that is over.</summary>
    private async Task<T> Work<T>(Account account, Func<Call, Task<T>> work)
    {
        // The first pass runs without the guilds' gate. If the guilds are busy, the call is
        // disposed, the gate is awaited and a new Call is told through hasGuilds that it is held.
        // The work can thus run more than once, and must not leave effects that the account's
        // rollback doesn't undo.
        for (var hasGuilds = false; ; hasGuilds = true)
        {
            using (var call = new Call(this, account, hasGuilds))
            {
                try
                {
                    return await work(call);
                }
                catch (GuildsBusyException)
                {
                    account.Rollback();
                }
            }

            await Guilds.Gate.WaitAsync();
        }
    }

    private async Task Store(Call call, long number, byte[] body)
    {
        var account = call.Account;
        var changes = account.CollectChanges();
        call.UsedGuilds?.CollectChanges(changes);
        changes.Name = call.NewName;
        changes.IsDeleted = call.IsDeleted;
        changes.SessionKey = call.NewKey is null ? null : Hash(call.NewKey);
        // Tested before the answer is added, so an answer alone causes no write. It is then
        // remembered in memory only, and after a restart a retry simply runs again.
        if (changes.IsEmpty)
        {
            return;
        }

        if (number != 0)
        {
            // The database overwrites what it had at this place, so old answers make room for new
            // ones.
            changes.Answer = (account.Answers.NextPlace, number, body);
        }

        // If this throws, nothing below has happened and the caller rolls back.
        await _database.Write(changes);
        account.Commit(changes);
        // Dropped only after the write: a profile read earlier would be made from the old stored
        // state.
        Profiles.Drop(account.Id);
        call.UsedGuilds?.Commit();
        if (call.NewKey is { } key)
        {
            // Must come before SessionKey is replaced, since it removes the old key from the map.
            // Clearing the answers matches what the database does when it stores a new session.
            EndSession(account);
            account.Answers.Clear();
            _sessions[account.SessionKey = key] = account;
        }

        if (call.IsDeleted)
        {
            EndSession(account);
            // Tells the calls that already wait at this account's gate; later ones no longer find
            // the session.
            account.IsDeleted = true;
            _accounts.TryRemove(account.Id, out _);
        }
    }

    private void EndSession(Account account)
    {
        if (account.SessionKey is { } key)
        {
            _sessions.TryRemove(key, out _);
        }
    }

    private byte[] Failed(string name, Exception exception)
    {
        ServerLog.Line($"{name} failed: {exception}");
        // If the exception means a damaged file, this completes the Damaged task, on which the
        // host ends the server.
        _database.Report(exception);
        return Frame(Refused(new(WWWData.STATE.STATE_ERROR, exception is SqliteException { SqliteErrorCode: SQLitePCL.raw.SQLITE_FULL } ? $"{Texts.DiskFull}" : "")));
    }

    private byte[] Frame(AckParam answer, Account account, DateTime now)
    {
        // Taken from the account at this moment, so the answer carries the user as the rule, or
        // the rollback, has left it.
        answer._User = account.Peek<CUser>();
        answer._time = now;
        answer._blockChatInfo = Definitions.Chat.BanOf(account.Id, now);
        return Frame(answer);
    }

    private byte[] Frame(AckParam answer) => _codec.MakeMessage(WireJson.Write(answer), compress: false);
}
