using System.Globalization;
using System.Text;
using FunctionType = Brimoth.DesignContentsFunction.Data.FunctionType;

namespace Brimoth.Pack;

/// <summary>
/// Plays the normal stages in their order as a sensible player would: fights, and buys what makes the hero strong for the
/// least time. Finds out when each stage falls, and which kind of growth lags behind.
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
    private readonly Dictionary<string, double> _growth = [];
    private readonly Dictionary<int, long> _earnedBefore = [];
    private readonly Dictionary<int, long> _spent = [];
    private readonly List<Entry> _entries = [];
    private readonly StringBuilder _log = new();
    private Crowd _foes;
    private double _seconds;
    private double _secondsBefore;
    private int _draw;

    public Pacing(List<GachaGroup> offers)
    {
        _purchases = new(_player);
        _errands = new(_player, offers);
    }

    private sealed record Entry(DesignStage.Data Stage, double Minutes, int Level, Dictionary<string, double> Growth);

    public void Run(List<DesignStage.Data> stages)
    {
        _player.MeasureBy(Foes(stages[0]));
        var farm = stages[0];
        foreach (var stage in stages)
        {
            _foes = Foes(stage);
            Look();
            while (_player.Match(_foes) < 1 && _seconds < MostMinutes * 60)
            {
                Fight(farm, KillsPerRound);
                Look();
            }

            if (_player.Match(_foes) < 1)
            {
                break;
            }

            for (var kills = 0; kills < KillsPerStage; kills += KillsPerRound)
            {
                Fight(stage, KillsPerRound);
                Look();
            }

            _player.Clear(stage);
            farm = stage;
            _gains.Clear();
            _seconds += _errands.Visit(other => _player.Match(Foes(other)) >= 1);
            Look();
            _log.AppendLine($"{stage._id}: " + string.Join(" ", _player.Get<GetEquipmentAck>()._equipmentEquip.Select(e => e._itemId)) + $" upg {string.Join(",", _player.Get<GetUpgradeAck>()._data.Select(u => u._level))} sk {_player.Get<GetSkillAck>()._skillList.Count} legends {string.Join(",", _player.Get<GetLegendAck>()._legendList.Select(u => u._level))} altar {_player.Get<GetAltarAck>()._data._exp} pets {_player.Get<GetPetAck>()._datas.Count} pat {string.Join(",", _player.Get<GetPatternAck>()._list.Select(p=>p._designId))} tr {_player.Get<GetTreasureAck>()._list!.Count} {_player.Hero.GetAttack():0} {_player.Hero.GetHp():0} {_player.Hero.GetDefence():0} bp {_power()}");
            _entries.Add(new(stage, _seconds / 60, _player.Level, new(_growth)));
            foreach (var (item, count) in _player.Earned)
            {
                _earnedBefore[item] = count;
            }

            _secondsBefore = _seconds;
        }
    }

    public string Table()
    {
        var text = new StringBuilder("stage  minutes   took  level\n");
        var before = 0.0;
        foreach (var entry in _entries)
        {
            var growth = string.Join("  ", entry.Growth.OrderByDescending(track => track.Value).Select(track => $"{track.Key} {track.Value:0.00}"));
            text.AppendLine(CultureInfo.InvariantCulture, $"{entry.Stage._id,5} {entry.Minutes,8:0.0} {entry.Minutes - before,6:0.0} {entry.Level,6}  {growth}");
            before = entry.Minutes;
        }

        text.AppendLine("\nitem: earned, spent, left");
        foreach (var (item, count) in _player.Earned.OrderBy(line => line.Key).Where(line => line.Key < 1000))
        {
            text.AppendLine(CultureInfo.InvariantCulture, $"{item,5} {TableManager.String(TableManager.Get<DesignItem>()!.GetData(item)!._name),-24} {count,14} {_spent.GetValueOrDefault(item),14} {_player.Count(item),14}");
        }

        text.AppendLine("first summons: " + string.Join(", ", _errands.FirstSummon.Select(first => $"{first.Key} after {first.Value:0.0}")));
        return text.Append(_log).ToString();
    }

    private void Fight(DesignStage.Data stage, int kills)
    {
        var groups = TableManager.Get<DesignCharacterGroup>()!;
        var characters = TableManager.Get<DesignCharacter>()!;
        var monsters = stage._respawnCharacterGroup.SelectMany(group => groups.GetData(group) ?? []).Select(member => characters.GetData(member._characterId)!).ToList();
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
        Credit("summons", () => _errands.Run(_seconds / 60));
        while (BuySome())
        {
        }
    }

    /// <summary>Best first. What will soon be affordable is saved for.</summary>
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
                    _spent[item] = _spent.GetValueOrDefault(item) + count;
                }

                purchase.Buy();
                purchase.Done?.Invoke();
                _growth[purchase.Track] = _growth.GetValueOrDefault(purchase.Track) + gain;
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

    /// <summary>How much stronger it makes the hero, as a logarithm: gains of several things add up.</summary>
    private double Gain(Purchase purchase)
    {
        var key = (purchase.Track, purchase.Id, purchase.Level);
        if (!_gains.TryGetValue(key, out var gain))
        {
            var before = _player.Match(_foes);
            purchase.Buy();
            _player.Refresh();
            gain = Math.Log(_player.Match(_foes) / before);
            purchase.Undo();
            _player.Refresh();

            // Something may be good for more than fights.
            _gains[key] = gain = Math.Max(gain, 1e-4);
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

    private double _power() => Math.Round(_foes.Attack);

    private void Credit(string track, Action action)
    {
        var before = _player.Match(_foes);
        action();
        _growth[track] = _growth.GetValueOrDefault(track) + Math.Log(_player.Match(_foes) / before);
    }

    /// <summary>The monsters of a stage, by the weights of their groups; a boss alone where there are none.</summary>
    private static Crowd Foes(DesignStage.Data stage)
    {
        var (weight, sum) = (0.0, default(Crowd));
        foreach (var (group, seed) in stage._respawnCharacterGroup.Zip(stage._respawnCharacterGroupSeed))
        {
            foreach (var member in TableManager.Get<DesignCharacterGroup>()?.GetData(group) ?? [])
            {
                if (TableManager.Get<DesignCharacter>()?.GetData(member._characterId) is { } monster)
                {
                    weight += seed;
                    sum = new(sum.Health + (seed * monster._hp), sum.Attack + (seed * monster._attack), sum.Defence + (seed * monster._defence));
                }
            }
        }

        if (weight > 0)
        {
            return new(sum.Health / weight, sum.Attack / weight, sum.Defence / weight);
        }

        // A boss has 25 times the health and twice the attack of his people, and twice the time.
        return TableManager.Get<DesignCharacter>()?.GetData(stage._bossCharacterId) is { } boss
            ? new(boss._hp / 25.0, boss._attack / 2, boss._defence)
            : new(1, 1, 0);
    }
}
