namespace Brimoth.GameServer;

/// <summary>
/// The context of a rule while it answers: the account, the clock, the random source, and the rest of the
/// server.
/// </summary>
/// <param name="hasGuilds">No other call may change a guild until this one is over: the store's gate is entered already.</param>
public sealed class Call(GameService service, Account account, bool hasGuilds = false) : IDisposable
{
    private const int EnchantSlots = 6;

    /// <summary>With its banners and its result. No stage gives more time than half of that.</summary>
    private static readonly TimeSpan LongestFight = TimeSpan.FromMinutes(10);

    private Purse? _purse;
    private Goods? _goods;
    private StageBook? _stages;
    private AccountBonuses? _bonuses;
    private HeroStats? _stats;
    private MissionBook? _missions;
    private AchievementBook? _achievements;
    private AdBook? _ads;
    private RankingBook? _rankings;
    private DealBook? _deals;
    private GuildTransaction? _guilds = hasGuilds ? new(service.Guilds, isLocked: true) : null;
    private List<string>? _reservedNames;

    public Account Account => account;

    public CUser User => account.User;

    /// <summary>The game time, fixed for the whole call.</summary>
    public DateTime Now { get; } = Util.GetCurrentTime();

    /// <summary>The player's language.</summary>
    public SupportLanguage.Language Language { get; set; }

    public Random Random => Util.Local;

    public GameService Service => service;

    public Definitions Definitions => service.Definitions;

    /// <summary>All that is spent and gained goes through it.</summary>
    public Purse Purse => _purse ??= new(account, Now);

    /// <summary>Gives out goods of every kind.</summary>
    public Goods Goods => _goods ??= new(this);

    public bool HasPurse => _purse is not null;

    public StageBook Stages => _stages ??= new(account);

    /// <summary>What the account's records add up to, as they were when first asked for.</summary>
    public AccountBonuses Bonuses => _bonuses ??= new(account, Purse.Count);

    public HeroStats Stats => _stats ??= new(Bonuses.FindBattleHero(User._partySlot));

    /// <summary>The first look at them in a day starts that day, with its mails.</summary>
    public MissionBook Missions => _missions ??= MissionBook.OpenToday(this);

    public AchievementBook Achievements => _achievements ??= new(this);

    public RankingBook Rankings => _rankings ??= new(this);

    public DealBook Deals => _deals ??= new(this);

    public AdBook Ads => _ads ??= new(this);

    public GuildTransaction Guilds => _guilds ??= new(service.Guilds);

    /// <summary>Null when the call has not looked at any guild.</summary>
    internal GuildTransaction? UsedGuilds => _guilds;

    /// <summary>The rule runs as a part of the login's loading.</summary>
    public bool IsBatch { get; set; }

    /// <summary>A changed player name, stored in the column that keeps names unique.</summary>
    public string? NewName { get; set; }

    /// <summary>Deletes the account and all it owns when the call is stored.</summary>
    public bool IsDeleted { get; set; }

    internal string? NewKey { get; private set; }

    /// <summary>A table; without rows when the content has none.</summary>
    public static T Table<T>() where T : TableBase, new()
    {
        if (TableManager.Get<T>() is { } table)
        {
            return table;
        }

        ServerLog.Once($"The table {typeof(T).Name} is not there.");
        return new();
    }

    /// <summary>The stage, refused unless a fight there may count: it may have begun just before the world closed.</summary>
    public DesignStage.Data OpenStage(int worldId, int stage) =>
        Table<DesignStage>().GetStage(worldId, stage) is { } row && CouldPlay(row, LongestFight) && Stages.IsMenuOpen(row)
            ? row
            : throw new Refusal(Texts.StageClosed);

    /// <summary>The stage can be played now, or could so long ago.</summary>
    public bool CouldPlay(DesignStage.Data stage, TimeSpan ago) =>
        Stages.CanPlay(stage, User._level, Now) || Stages.CanPlay(stage, User._level, Now - ago);

    /// <summary>Whether no other player has the name. Nobody else can take it until this call is over.</summary>
    public bool TryReserveName(string name)
    {
        if (Definitions.Players.Exists(player => player.Name.Is(name))
            || !service.Names.TryReserve(name))
        {
            return false;
        }

        (_reservedNames ??= []).Add(name);
        return true;
    }

    public void Dispose()
    {
        _reservedNames?.ForEach(service.Names.Release);
        _guilds?.Dispose();
    }

    /// <summary>Team experience, capped at the last level's; the level rises only when the player asks for it.</summary>
    public void GainExp(long exp)
    {
        var bound = TableManager.Get<DesignTeamLevel>()?._data.LastOrDefault()?._teamExp ?? long.MaxValue;
        User._exp = (long)System.Numerics.BigInteger.Min(Num.Add(User._exp, Math.Max(0, exp)), bound);
    }

    public bool HasHero(int designId) => account.Get<GetCharactersAck>()._chars.Exists(hero => hero._designId == designId);

    /// <summary>A new hero at its first level.</summary>
    public Character AddHero(int designId)
    {
        var heroes = account.Get<GetCharactersAck>()._chars;
        var hero = new Character
        {
            _idx = heroes.Count == 0 ? 1 : heroes.Max(other => other._idx) + 1,
            _designId = designId,
            _count = 1,
            _level = 1,
            _equip = [.. new bool[EnchantSlots]],
        };
        heroes.Add(hero);
        return hero;
    }

    /// <summary>Opens a new session and gives its key; the one before ends when the call is stored.</summary>
    public string OpenSession() => NewKey ??= GameService.MakeKey();

    /// <inheritdoc cref="Mailbox.Send"/>
    public void Mail(int itemId, long count, int template, bool isBought = false) =>
        account.Mails.Send(itemId, count, template, Now, isBought);

    /// <inheritdoc cref="Mailbox.Send"/>
    public void Mail(List<ItemReward> rewards, int template) =>
        rewards.ForEach(reward => Mail(reward._itemId, reward._count, template));

    public void Mail(ServerLists.MailText mail)
    {
        foreach (var item in mail.Items)
        {
            Mail((int)item[0], item[1], mail.MailId);
        }
    }
}
