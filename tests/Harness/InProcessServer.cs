namespace Brimoth.Harness;

/// <summary>The real server rules on accounts in memory. Every call is answered before the method returns.</summary>
public sealed class InProcessServer : IDisposable
{
    /// <summary>Nobody listens there: <see cref="FakeNetwork"/> takes the requests.</summary>
    public const string Address = "http://127.0.0.1:9/";

    internal InProcessServer(string dataFolder, bool isDev)
    {
        var options = new ServerOptions { Data = dataFolder, Content = BuiltContent.Folder, IsDev = isDev };
        var definitions = new Definitions(Path.Combine(options.Content, "server"), Address.TrimEnd('/'));
        Service = new GameService(options, new Database(":memory:"), definitions, Task.CompletedTask);
        Codec = new MessageHelper(CodecSettings.Of(dataFolder));
    }

    public GameService Service { get; }

    internal MessageHelper Codec { get; }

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
