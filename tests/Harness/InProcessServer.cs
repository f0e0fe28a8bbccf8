using System.Diagnostics.CodeAnalysis;

namespace Brimoth.Harness;

/// <summary>The real server rules on accounts in memory. Every call is answered before the method returns.</summary>
public sealed class InProcessServer : IDisposable
{
    /// <summary>Nobody listens there: <see cref="FakeNetwork"/> takes the requests.</summary>
    public const string Address = "http://127.0.0.1:9/";

    private readonly Database _database = new(":memory:");
    private readonly ServerOptions _options;

    internal InProcessServer(string dataFolder, bool isDev)
    {
        _options = new ServerOptions { Data = dataFolder, Content = BuiltContent.Folder, IsDev = isDev, AllowsAccountCopy = isDev };
        Codec = new MessageHelper(CodecSettings.Of(dataFolder));
        Restart();
    }

    public GameService Service { get; private set; }

    public ChatRoom Chat { get; private set; }

    internal MessageHelper Codec { get; }

    /// <summary>The server comes back with nothing but its database.</summary>
    [MemberNotNull(nameof(Service), nameof(Chat))]
    public void Restart()
    {
        var definitions = new Definitions(Path.Combine(_options.Content, "server"), Address.TrimEnd('/'));
        Service = new GameService(_options, _database, definitions, Task.CompletedTask);
        Chat = new ChatRoom(Service);
    }

    /// <summary>Changes an account as a rule does, and stores it. The account is made when the login id is new.</summary>
    public void Change(string loginId, Action<Call> change) => Service.Change(loginId, change).GetAwaiter().GetResult();

    /// <summary>Somebody else on this server, without a game: for guilds, rankings and what a cheat would send.</summary>
    public OtherClient AddClient(string loginId, Action<Call>? prepare = null)
    {
        Change(loginId, call =>
        {
            SampleAccounts.Fill(call, SampleAccount.New);
            prepare?.Invoke(call);
        });
        return new OtherClient(this, loginId);
    }

    public void Dispose() => Service.Dispose();

    internal byte[] Answer(string call, byte[] body, long number) => Service.Answer(call, body, number).GetAwaiter().GetResult();
}
