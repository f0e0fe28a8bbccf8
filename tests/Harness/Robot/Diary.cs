namespace Brimoth.Harness;

/// <summary>What happened while the <see cref="Robot"/> played, noted each second. Times count only while the game runs.</summary>
public sealed class Diary
{
    private readonly HeadlessGame _game;
    private readonly Dictionary<int, long> _owned = [];
    private readonly DateTime _firstDay;
    private readonly DuelWatch _duelWatch = new();
    private float _sinceLastLook;
    private int _deathsAtWin;
    private bool _wasDead;

    internal Diary(HeadlessGame game)
    {
        (_game, _firstDay) = (game, game.Now.Date);
        game.Stepped = CountFrame;
    }

    public TimeSpan Played { get; private set; }

    /// <summary>In normal worlds, in all.</summary>
    public int Deaths { get; private set; }

    /// <summary>The first win of each normal stage.</summary>
    public List<Win> Wins { get; } = [];

    /// <summary>Runs after each of them.</summary>
    public Action<Win>? Won { get; set; }

    /// <summary>What the guide bar has asked for, and for how long.</summary>
    public List<Goal> Goals { get; } = [];

    /// <summary>
    /// By item. What comes and goes within a second is missed. Power-up points are only lent to a preset, and count as spent while they are.
    /// </summary>
    public SortedDictionary<int, Account> Ledger { get; } = [];

    /// <summary>The time that each errand has taken in all.</summary>
    public Dictionary<string, TimeSpan> Errands { get; } = [];

    /// <summary>The best score in each world that counts one, by its id.</summary>
    public SortedDictionary<int, double> Scores { get; } = [];

    /// <summary>In all worlds.</summary>
    public List<Duel> Duels => _duelWatch.Duels;

    internal void NoteErrand(string name, TimeSpan time) => Errands[name] = Errands.GetValueOrDefault(name) + time;

    private void CountFrame()
    {
        var seconds = _game.Driver.FrameSeconds;
        Played += TimeSpan.FromSeconds(seconds);
        _duelWatch.Look(_game.Battle, seconds);
        if ((_sinceLastLook += seconds) >= 1 && _game.Battle is { } battle)
        {
            _sinceLastLook = 0;
            NoteDeath(battle);
            NoteScore(battle);
            NoteWin();
            NoteGoal();
            NoteGoods();
        }
    }

    private void NoteDeath(BattleData battle)
    {
        var isDead = battle._designWorld.IsNormalWorld() && _game.IsOpen<PopupDeathNotice>();
        Deaths += isDead && !_wasDead ? 1 : 0;
        _wasDead = isDead;
    }

    private void NoteScore(BattleData battle)
    {
        if (battle._designStage._victoryKill == 0 && battle.GetBossScore() is var score
            && score > Scores.GetValueOrDefault(battle._designWorld._id))
        {
            Scores[battle._designWorld._id] = score;
        }
    }

    private void NoteWin()
    {
        if (Advance.NormalStages.ElementAtOrDefault(Wins.Count) is { } stage && StageManager.Instance.IsClear(stage))
        {
            var day = (_game.Now.Date - _firstDay).Days + 1;
            Wins.Add(new Win(stage._id, day, Played, Deaths - _deathsAtWin, Global.Instance.GetUserLevel(), Advance.Power, stage._minBattlePoint));
            _deathsAtWin = Deaths;
            Won?.Invoke(Wins[^1]);
        }
    }

    private void NoteGoal()
    {
        var text = Guide.Goal;
        if (Goals.Count == 0 || Goals[^1].Text != text)
        {
            var gold = Global.Instance._inventory.GetCount(Gold);
            Goals.Add(new Goal(text, Played, Global.Instance.GetUserLevel(), Advance.Power, gold));
        }

        Goals[^1].Duration = Played - Goals[^1].Start;
    }

    private void NoteGoods()
    {
        foreach (var item in TableManager.Require<DesignItem>()._data)
        {
            var count = Global.Instance._inventory.GetCount(item._id) - UpgradeManager.Instance.GetRefundValue(item._id);
            if (count - _owned.GetValueOrDefault(item._id) is not 0 and var change)
            {
                var (earned, spent) = Ledger.GetValueOrDefault(item._id);
                Ledger[item._id] = new(earned + Math.Max(change, 0), spent - Math.Min(change, 0));
                _owned[item._id] = count;
            }
        }
    }

    public readonly record struct Account(long Earned, long Spent);

    /// <summary>With what the player had when it began.</summary>
    public sealed record Goal(string Text, TimeSpan Start, int Level, double Power, long Gold)
    {
        public TimeSpan Duration { get; internal set; }
    }

    /// <param name="Deaths">Since the win before.</param>
    public sealed record Win(int StageId, int Day, TimeSpan Played, int Deaths, int Level, double Power, double AskedPower);
}
