using System.Numerics;

namespace Brimoth.Harness;

/// <summary>
/// Plays a new account as a sensible player would, by presses alone: follows the guide, goes on while it wins, and between fights
/// claims what waits and buys what it can. It reads the managers where a player reads numbers and red dots.
/// </summary>
public sealed class Robot : IDisposable
{
    /// <summary>The battle comes out as at 60, for a third of the work.</summary>
    private const int FramesPerSecond = 20;

    private const float GlanceSeconds = 2;

    /// <summary>The pause between two rounds of errands is a tenth of the time played, within these.</summary>
    private static readonly (double Least, double Most) PauseSeconds = (30, 240);

    private static readonly Vector2 WakeUp = new(500, 0);

    private readonly HeadlessGame _game;
    private readonly Hands _hands;
    private readonly Guide _guide;
    private readonly Advance _advance;
    private readonly Errand[] _errands;
    private readonly bool _isGuideOnly;
    private TimeSpan _nextRound = TimeSpan.FromSeconds(PauseSeconds.Least);

    /// <param name="isGuideOnly">Plays a newcomer who presses nothing but the guide's bar, the sign above it and what their pointer points at.</param>
    /// <param name="heroId">Fights from the start and all the way; with 0 the robot chooses.</param>
    /// <param name="pause">After each press, in seconds.</param>
    public Robot(int seed, bool isGuideOnly = false, int heroId = 0, float pause = 0)
    {
        _isGuideOnly = isGuideOnly;
        _game = new HeadlessGame(new HarnessOptions
        {
            Account = SampleAccount.New,
            Seed = seed,
            Fights = true,
            KeepsNotices = true,
            FramesPerSecond = FramesPerSecond,
            Prepare = call =>
            {
                if (heroId > 0 && !call.HasHero(heroId))
                {
                    call.AddHero(heroId);
                }
            },
        });
        _hands = new Hands(_game, pause);
        _advance = new Advance(_hands);
        _guide = new Guide(_hands, _advance);
        _errands =
        [
            new AdBuffs(_hands), new Claims(_hands), new Shopping(_hands), new SoulStones(_hands), new Summons(_hands), new Gear(_hands),
            new Patterns(_hands), new HeroChoice(_hands, heroId), new Skills(_hands), new Collections(_hands), new Training(_hands), new Rerolls(_hands),
            new TownVisit(_hands), new GuildVisit(_hands), new GuildFights(_hands, _advance), new FestivalMeadow(_hands, _advance),
            new ScoreFights(_hands, _advance), new Expeditions(_hands, _advance), new FestivalGames(_hands), new Labyrinth(_hands),
        ];
        Diary = new Diary(_game);
    }

    public Diary Diary { get; }

    /// <summary>What the guide has brought so far: goals that are claimed, and floors of other worlds.</summary>
    public (int Goals, int Floors) ByGuide => (Guide.Reached, _guide.Floors);

    public static bool HasWonAll => Advance.Frontier is null;

    /// <summary>Keeps the account as it is after each win, in a file with the stage's number.</summary>
    public void SaveWins(string folder) =>
        Diary.Won = win => SavedAccount.Of(_game).Write(Path.Combine(folder, FormattableString.Invariant($"{win.StageId}.json")));

    public void Play(TimeSpan time)
    {
        _hands.Bedtime = _game.Now + time;
        for (var end = Diary.Played + time; Diary.Played < end;)
        {
            Glance();
            if (!_isGuideOnly && Diary.Played >= _nextRound)
            {
                RunErrands(end);
            }

            _game.Wait(GlanceSeconds);
        }
    }

    /// <summary>The reward for the time away is taken as its screen closes.</summary>
    public void ComeBackAfter(TimeSpan away)
    {
        _game.LogInAgain(away);
        _nextRound = Diary.Played;
    }

    /// <summary>What the next steps of growth cost and gain now.</summary>
    /// <param name="income">What a day has brought, by item.</param>
    public List<GrowthStep> PriceGrowth(IReadOnlyDictionary<int, double> income) => new GrowthPrices(_game, income).List();

    public void Dispose() => _game.Dispose();

    /// <summary>The world boss is the last feature to open.</summary>
    private bool IsDue(Errand errand) =>
        (!errand.IsPastime || StageManager.Instance.IsOpenWorldBoss()) && !(errand.SpendsGold && _guide.IsSaving);

    private void Glance()
    {
        if (SleepMode.IsAsleep)
        {
            _game.Drag("SleepMode/Slider/Thumb", WakeUp);
        }

        _hands.BackTo(null);
        _advance.FinishSideBattle();
        _guide.Follow();
        if (_isGuideOnly)
        {
            _guide.FollowSign();
        }
        else
        {
            _hands.Use("LV/LevelUp");
            _advance.GoOn(Diary.Deaths);
        }

        _game.Forget();
    }

    private void RunErrands(TimeSpan end)
    {
        foreach (var errand in _errands.Where(IsDue).TakeWhile(_ => Diary.Played < end))
        {
            var start = Diary.Played;
            errand.Run();
            Diary.NoteErrand(errand.GetType().Name, Diary.Played - start);

            Glance();
        }

        _nextRound = Diary.Played + TimeSpan.FromSeconds(Math.Clamp(Diary.Played.TotalSeconds / 10, PauseSeconds.Least, PauseSeconds.Most));
    }
}
