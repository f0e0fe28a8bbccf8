namespace Brimoth.GameServer;

/// <summary>What a rule has in hand while it answers: the account, the clock, the random source, and the rest of the server.</summary>
public sealed class Call(GameService service, Account account)
{
    private string? _newKey;

    public Account Account => account;

    /// <summary>The game clock, standing still for the whole call.</summary>
    public DateTime Now { get; } = Util.GetCurrentTime();

    public Random Random => Util.Local;

    public GameService Service => service;

    public bool IsDev => service.IsDev;

    /// <summary>Opens a new session and gives its key; the one before ends when the call is stored.</summary>
    public string OpenSession() => _newKey ??= GameService.MakeKey();

    /// <summary>The player's name as the file of accounts keeps it unique.</summary>
    public string? NewName { get; set; }

    /// <summary>The account and all it owns goes.</summary>
    public bool IsDeleted { get; set; }

    internal string? NewKey => _newKey;
}
