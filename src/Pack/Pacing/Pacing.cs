using System.Globalization;
using System.Text;
using FunctionType = Brimoth.DesignContentsFunction.Data.FunctionType;

namespace Brimoth.Pack;

/// <summary>
/// Plays the normal stages in their order as a sensible player would: fights, and buys what makes the hero strong for the
/// least time. Finds out when each stage falls, and what grows when.
/// </summary>
internal sealed class Pacing
{
    public const double SecondsPerKill = 2;

    private const int KillsPerStage = 30;

    /// <summary>Kills between two looks at the purse.</summary>
    private const int KillsPerRound = 5;

    /// <summary>Longer than this nobody plays on.</summary>
    private const double MostMinutes = 600;

    private readonly PacedPlayer _player = new();
    private readonly Purchases _purchases;
    private readonly Errands _errands;
    private readonly Dictionary<(string, int, int), double> _gains = [];
    private readonly Dictionary<int, long> _earnedBefore = [];
    private Crowd _foes;
    private double _seconds;
    private double _secondsBefore;
    private int _draw;

    public Pacing(List<GachaGroup> offers)
    {
        _purchases = new(_player);
        _errands = new(_player, offers);
    }

    /// <summary>Minutes after which each stage was cleared, in their order; the rest was out of reach.</summary>
    public List<(DesignStage.Data Stage, double Minutes, int Level)> Cleared { get; } = [];

    /// <summary>How much stronger each kind of growth has made the hero, as a logarithm.</summary>
    public Dictionary<string, double> Growth { get; } = [];

    /// <summary>Minutes until the first step of each kind of growth, and the first summon of each chain.</summary>
    public Dictionary<string, double> First => _errands.First;

    public void Run(List<DesignStage.Data> stages)
    {
        _player.MeasureBy(Foes(stages[0]));
        var farm = stages[0];
        foreach (var stage in stages)
        {
            _foes = Foes(stage);
            Look();
            while (_player.Match(_foes) < 1)
            {
                Fight(farm, KillsPerRound);
                Look();
                if (_seconds > MostMinutes * 60)
                {
                    return;
                }
            }

            for (var kills = 0; kills < KillsPerStage; kills += KillsPerRound)
            {
                Fight(stage, KillsPerRound);
                Look();
            }

            _player.Clear(stage);
            farm = stage;
            _seconds += _errands.Visit(other => _player.Match(Foes(other)) >= 1);
            Look();
            Cleared.Add((stage, _seconds / 60, _player.Level));
            if (stage.NextOpenStageId() == 0)
            {
                // What a thing is worth depends on the rest, but not from one minute to the next.
                _gains.Clear();
            }

            _secondsBefore = _seconds;
            foreach (var (item, count) in _player.Earned)
            {
                _earnedBefore[item] = count;
            }
        }
    }

    public string Table()
    {
        var text = new StringBuilder("stage  cleared    took  team level\n");
        var before = 0.0;
        foreach (var (stage, minutes, level) in Cleared)
        {
            text.AppendLine(CultureInfo.InvariantCulture, $"{stage._id,5} {minutes,8:0.0} {minutes - before,7:0.0} {level,11}");
            before = minutes;
        }

        text.AppendLine("\ngrowth            share   first step");
        var all = Growth.Values.Sum();
        foreach (var (track, growth) in Growth.OrderByDescending(track => track.Value))
        {
            var first = First.GetValueOrDefault(track);
            text.AppendLine(CultureInfo.InvariantCulture, $"{track,-16} {growth / all,6:0.0 %} {first,12:0.0}");
        }

        text.AppendLine("\n" + string.Join(", ", First.Where(first => !Growth.ContainsKey(first.Key))
            .Select(first => string.Create(CultureInfo.InvariantCulture, $"{first.Key} {first.Value:0.0}"))));
        text.AppendLine("\nitem                              earned          spent           left");
        foreach (var (item, count) in _player.Earned.OrderBy(line => line.Key).Where(line => line.Key < 1000))
        {
            var name = TableManager.String(TableManager.Get<DesignItem>()?.GetData(item)?._name ?? 0);
            var left = _player.Count(item);
            text.AppendLine(CultureInfo.InvariantCulture, $"{item,3} {name,-22} {count,14} {count - left,14} {left,14}");
        }

        return text.ToString();
    }

    private void Fight(DesignStage.Data stage, int kills)
    {
        var monsters = Monsters(stage).Select(monster => monster.Row).ToList();
        var rewards = new List<ItemReward>();
        var exp = 0L;
        for (var i = 0; i < kills; i++)
        {
            _draw = SeededDraws.Next(_draw);
            var monster = monsters[_draw % monsters.Count];
            monster.GetRandomReward(rewards, _draw, _player.Hero, stage);
            exp += Num.ToLong(((IStatOwner)_player.Hero).GetStat((int)FunctionType.monster_exp, monster._rewardExp, 0, stage));
        }

        _player.Gain(rewards);
        _player.GainExp(exp);
        _errands.Kills += kills;
        _seconds += kills * SecondsPerKill;
    }

    /// <summary>Takes what there is to take, and spends what there is to spend.</summary>
    private void Look()
    {
        _errands.Run(_seconds / 60);
        var before = _player.Match(_foes);
        foreach (var (track, tidy) in _player.Chores)
        {
            // New equipment helps by being there.
            if (tidy() || track == "equipment")
            {
                _player.Refresh();
                var now = _player.Match(_foes);
                Credit(track, Math.Log(now / before));
                before = now;
            }
        }

        while (BuySome())
        {
        }
    }

    private void Credit(string track, double growth)
    {
        Growth[track] = Growth.GetValueOrDefault(track) + growth;
        First.TryAdd(track, _seconds / 60);
    }

    /// <summary>Best first. What will be affordable in a minute is saved for.</summary>
    private bool BuySome()
    {
        var any = false;
        var saved = new HashSet<int>();
        foreach (var (purchase, gain) in _purchases.Find().Select(purchase => (purchase, Gain: Gain(purchase)))
            .OrderByDescending(choice => choice.Gain / Cost(choice.purchase)).ToList())
        {
            if (purchase.Price.Keys.Any(saved.Contains))
            {
                continue;
            }

            var price = purchase.Price.ToDictionary(line => line.Key, line => (long)Math.Ceiling(line.Value * purchase.Tries));
            if (price.All(line => _player.Count(line.Key) >= line.Value))
            {
                foreach (var (item, count) in price)
                {
                    _player.Pay(item, count);
                }

                purchase.Buy();
                purchase.Done?.Invoke();
                Credit(purchase.Track, gain);
                _errands.Bought[purchase.Track] = _errands.Bought.GetValueOrDefault(purchase.Track) + 1;
                any = true;
            }
            else if (price.All(line => _player.Count(line.Key) + Rate(line.Key) >= line.Value))
            {
                saved.UnionWith(price.Keys);
            }
        }

        if (any)
        {
            _player.Refresh();
        }

        return any;
    }

    /// <summary>How much stronger it makes the hero, as a logarithm: so the gains of several things add up.</summary>
    private double Gain(Purchase purchase)
    {
        var key = (purchase.Track, purchase.Id, purchase.Level);
        if (!_gains.TryGetValue(key, out var gain))
        {
            var before = _player.Match(_foes);
            using (_player.Try(purchase))
            {
                gain = Math.Log(_player.Match(_foes) / before);
            }

            _gains[key] = gain = Math.Max(gain, purchase.Promise);
        }

        return gain;
    }

    /// <summary>In minutes of income.</summary>
    private double Cost(Purchase purchase) => purchase.Price.Sum(line => line.Value * purchase.Tries / Rate(line.Key));

    /// <summary>What comes in each minute, since the stage before.</summary>
    private double Rate(int item)
    {
        var minutes = Math.Max((_seconds - _secondsBefore) / 60, 1);
        return Math.Max(_player.Earned.GetValueOrDefault(item) - _earnedBefore.GetValueOrDefault(item), 0.1) / minutes;
    }

    /// <summary>The average monster of a stage; where a boss is alone, one of his people.</summary>
    private static Crowd Foes(DesignStage.Data stage)
    {
        var (weight, sum) = (0.0, default(Crowd));
        foreach (var (monster, seed) in Monsters(stage))
        {
            weight += seed;
            sum = new(
                sum.Health + (seed * monster._hp), sum.Attack + (seed * monster._attack), sum.Defence + (seed * monster._defence));
        }

        if (weight > 0)
        {
            return new(sum.Health / weight, sum.Attack / weight, sum.Defence / weight);
        }

        return TableManager.Get<DesignCharacter>()?.GetData(stage._bossCharacterId) is { } boss
            ? new(boss._hp / 25.0, boss._attack / 2, boss._defence)
            : new(1, 1, 0);
    }

    private static IEnumerable<(DesignCharacter.Data Row, int Seed)> Monsters(DesignStage.Data stage) =>
        from place in stage._respawnCharacterGroup.Zip(stage._respawnCharacterGroupSeed)
        from member in TableManager.Get<DesignCharacterGroup>()?.GetData(place.First) ?? []
        let row = TableManager.Get<DesignCharacter>()?.GetData(member._characterId)
        where row is not null
        select (row, place.Second);
}
