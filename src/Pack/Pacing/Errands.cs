/*
 * Plays what an account does beside its main fights, taking from and paying into the given
 * PacedPlayer. Run gets the total minutes played and goes from income to spending: town profit,
 * then mission rewards, then summons. Visit chooses a fight in another world and Win books its
 * cost and rewards. Pick stands in for chance in both stage drops and summons, so equal input
 * gives equal results. Progress judges missions by the player's records and by Kills and Bought,
 * which are only read here.
 */
using BonusKind = Brimoth.DesignGachaLevelBonus.Data.eRewardType;
using MapType = Brimoth.DesignWorld.Data.WorldMapType;
using Slot = Brimoth.DesignEquipment.Data.Slot;

namespace Brimoth.Pack;

/// <summary>
/// What a player does beside fighting and growing: takes the rewards of missions, summons, collects in town, and has a look at
/// the other worlds.
/// </summary>
internal sealed class Errands(PacedPlayer player, List<GachaGroup> offers)
{
    /// <summary>
    /// PacedPlayer books item 12 under this one too, so what it has earned of it covers both.
    /// </summary>
    private const int Gems = 2;
    /// <summary>
    /// Added to a character's id to get the item that a summon pays: character 15 gives item
    /// 200015.
    /// </summary>
    private const int PiecesFrom = 200000;
    private const double SecondsPerBoss = 40;

    /// <summary>Worlds from here on come and go, or need a guild.</summary>
    private const int FirstEvent = 300;

    /// <summary>Fixed, so that the run is the same whenever it is made.</summary>
    private static readonly DateTime PlayedOn = new(2026, 6, 10, 12, 0, 0);

    /// <summary>
    /// What each place of a draw has piled up, by source. Stages use their id and offers their
    /// negated one, which keeps the two apart.
    /// </summary>
    private readonly Dictionary<int, double[]> _due = [];
    /// <summary>
    /// The name of the list is in the key because two lists may use the same id. Add is the last
    /// test of each condition, so a reward is marked only once it is due, and is paid once.
    /// </summary>
    private readonly HashSet<(string List, int Id)> _taken = [];
    /// <summary>
    /// How often each repeating achievement has been paid.
    /// </summary>
    private readonly Dictionary<int, long> _repeated = [];
    /// <summary>
    /// By step group and not by offer, so that the steps of a chain count on from each other.
    /// </summary>
    private readonly Dictionary<int, int> _summons = [];
    private readonly Dictionary<int, int> _visits = [];
    /// <summary>
    /// Place of the next guide mission. They are taken strictly in order.
    /// </summary>
    private int _guide;
    private double _minutes;

    public Dictionary<string, int> Bought { get; } = [];

    /// <summary>Minutes until the first of each kind of step.</summary>
    public Dictionary<string, double> First { get; } = [];

    public int Kills { get; set; }

    /// <summary>
    /// The minutes are the total since the start, not a step: after 30, a call with 45 collects 15
    /// minutes of town profit. The total must not fall, or the profit would be negative.
    /// </summary>
    public void Run(double minutes)
    {
        // Needs the old total, so it comes before the field is set.
        CollectInTown(minutes - _minutes);
        _minutes = minutes;
        TakeRewards();
        // Comes after the rewards, so that their gems and tickets are spent at once. Missions that
        // these summons fulfil are paid at the next run.
        Summon();
    }

    /// <summary>
    /// One fight in the world that was seen least, and tickets for stages that are won already: those take no time. Gives the
    /// seconds of the fight.
    /// </summary>
    public double Visit(Func<DesignStage.Data, bool> canWin)
    {
        // The sort is stable, so worlds seen equally often keep the order of the table. ToList
        // fixes the choices before Win changes visits and goods.
        var choices = TableManager.Get<DesignWorld>()!._data
            .Where(world => !world.IsNormalWorld() && world._id < FirstEvent && IsOpen(world))
            .Where(world => IsFree(world) || player.Count(world._needItemType) >= world._needItemValue)
            .Select(world => (World: world, Stage: Best(world)))
            .Where(choice => choice.Stage is not null)
            .OrderBy(choice => _visits.GetValueOrDefault(choice.World._id)).ToList();
        foreach (var (world, stage) in choices)
        {
            // The first choice is the real fight, at its highest winnable stage. The others use
            // one ticket each, at the highest stage cleared before; free worlds wait for their
            // turn.
            if (world == choices[0].World)
            {
                Win(world, stage!);
            }
            else if (!IsFree(world) && Rows(world).Where(row => player.IsCleared(row._id)).MaxBy(row => row._stage) is { } known)
            {
                Win(world, known);
            }
        }

        // Only the first choice takes time. A stage of 30 kills lasts 30 times SecondsPerKill, one
        // of a single kill lasts SecondsPerBoss, and no choice at all gives 0.
        return choices is not [(_, var fought), ..] ? 0
            : fought!._victoryKill > 1 ? fought._victoryKill * Pacing.SecondsPerKill
            : SecondsPerBoss;

        static IEnumerable<DesignStage.Data> Rows(DesignWorld.Data world) =>
            TableManager.Get<DesignStage>()!.GetDataFromWorld(world._id)?.Values ?? Enumerable.Empty<DesignStage.Data>();

        // Null when no stage can be both played and won, which drops the world from the choices.
        DesignStage.Data? Best(DesignWorld.Data world) => Rows(world)
            .Where(stage => player.Account.CanPlay(stage, player.Level, PlayedOn) && canWin(stage))
            .MaxBy(stage => stage._stage);
    }

    private void Win(DesignWorld.Data world, DesignStage.Data stage)
    {
        // Wins by ticket count as well, so a world that was served that way moves back in the
        // order of fights.
        _visits[world._id] = _visits.GetValueOrDefault(world._id) + 1;
        if (!IsFree(world))
        {
            player.Pay(world._needItemType, world._needItemValue);
        }

        // Pays the rewards of a first clear, and nothing for a repeated one. What follows is paid
        // for each win.
        player.Clear(stage);
        player.Gain(stage.GetBossRewardList().Concat(stage.GetFixedRewardList()));
        // Pick can't work on an empty list, hence the test of the seeds. Without a reward count
        // nothing is drawn.
        for (var i = 0; stage._rewardItemSeed.Count > 0 && i < stage._rewardCount.FirstOrDefault(); i++)
        {
            // The drawn place is the same in the lists of items, values and types. The list of
            // types may be shorter, which gives type 0.
            var draw = Pick(stage._id, stage._rewardItemSeed);
            player.Gain(
                [new(stage._rewardItemType[draw], stage._rewardItemValue[draw], stage._rewardType.ElementAtOrDefault(draw))]);
        }
    }

    /// <summary>
    /// Trials are free even if the table names an item for them.
    /// </summary>
    private static bool IsFree(DesignWorld.Data world) =>
        world._needItemType <= 0 || world._worldMapType is MapType.Trial or MapType.TrialTower;

    /// <summary>Some worlds open with a menu, not by a condition of their own.</summary>
    private bool IsOpen(DesignWorld.Data world) => world._worldMapType switch
    {
        MapType.Dungeon => player.Account.Stages.IsOpenDungeon(),
        MapType.Pattern => player.Account.Stages.IsOpenPattern(),
        MapType.WorldBoss => player.Account.Stages.IsOpenWorldBoss(),
        _ => true,
    };

    private void CollectInTown(double minutes)
    {
        foreach (var facility in player.Get<GetTownFacilityAck>()._facilitys!)
        {
            // A time of 0 would divide by zero. A profit of 100 in 60 minutes gives 75 for 45
            // minutes; a fraction is cut off.
            if (TableManager.Get<DesignFacility>()!.GetData(facility._designId)?.GetProfit(facility._level)
                is { profitTime: > 0 } profit)
            {
                player.Gain(profit.profitItemType, (long)(profit.profitItemValue * minutes / profit.profitTime));
            }
        }
    }

    private void TakeRewards()
    {
        var guides = TableManager.Get<DesignGuideMission>()?._data ?? [];
        // Stops at the first guide that isn't done, even if later ones are.
        for (; _guide < guides.Count && IsDone(guides[_guide]._criteriaData); _guide++)
        {
            player.Gain(guides[_guide]._rewardItemType, guides[_guide]._rewardItemValue);
        }

        foreach (var row in TableManager.Get<DesignAchievement>()?._data ?? [])
        {
            if (row._repetition != 0)
            {
                // How often it has been fulfilled since the start; only the difference to what was
                // paid is due. Progress 25 of 10 makes 2, and with 1 paid before, 1 is paid now.
                var times = Progress(row._criteriaData) / row._criteriaData._value;
                player.Gain(row.GetRewardList(times - _repeated.GetValueOrDefault(row._id)));
                _repeated[row._id] = times;
            }
            else if (row._day < 2 && IsDone(row._criteriaData) && _taken.Add(("achievement", row._id)))
            {
                player.Gain(row.GetRewardList(1));
            }
        }

        foreach (var row in TableManager.Get<DesignMissionList>()?._data ?? [])
        {
            // Some lists are only for those who come back, or for later steps.
            if (row._missionId is 1 or 2 or 5 && row._criteriaData._type > 0 && IsDone(row._criteriaData)
                && _taken.Add(("mission", row._id)))
            {
                player.Gain(row._rewardItemType, row._rewardItemValue);
            }
        }

        foreach (var road in TableManager.Get<DesignSpecialMission>()?._data ?? [])
        {
            foreach (var step in road.GetRewardDataList() ?? [])
            {
                // One number for road and step: road 3 at level 20 gives 3020. Steps stay apart as
                // long as their levels are below 1000.
                if (road._criteriaType == 1 && player.Level >= step._criteriaValue
                    && _taken.Add(("road", (road._id * 1000) + step._criteriaValue)))
                {
                    player.Gain([step._normalReward]);
                }
            }
        }
    }

    private bool IsDone(CriteriaData criteria) => Progress(criteria) >= criteria._value;

    /// <summary>What the game would have counted. A look at a screen is no effort.</summary>
    private long Progress(CriteriaData criteria)
    {
        // An empty list gives 0, which then stands for the stage, the grade or the id below.
        var condition = criteria._conditionList.FirstOrDefault();
        // An unlisted type gives the greatest number, so it counts as done at once, while 88 stays
        // at 0. Types that ask for one stage give 1 or 0, so they suit a needed value of 1.
        return criteria._type switch
        {
            1 => player.Level,
            2 => Kills,
            6 => player.Earned.GetValueOrDefault(Gems),
            10 => (long)_minutes,
            11 or 12 or 22 => player.IsCleared(condition) ? 1 : 0,
            17 => _summons.Values.Sum(),
            24 or 25 => player.Get<GetUpgradeAck>()._data.Find(data => data._designId == condition)?._level ?? 0,
            31 or 42 => Count("equipment"),
            33 => CountPieces(Slot.Weapon, condition),
            35 => CountPieces(Slot.Armor, condition),
            37 => CountPieces(Slot.Accessory, condition),
            43 => CountPieces(Slot.Artifact, 0),
            46 => player.Get<GetTownFacilityAck>()._townInfo?._level ?? 0,
            51 => player.Get<GetSkillAck>()._skillList.Count,
            52 => Count("skills"),
            53 => Count("skill fame"),
            59 => Kills / 3,
            72 => player.Get<GetLegendAck>()._legendList.Count,
            73 => Count("legends"),
            79 => Count("keep marks"),
            88 => 0,
            93 => player.Get<GetSoulStoneAck>()._soulStones.Count,
            111 => player.Get<GetPatternAck>()._list.Count,
            113 or 114 => player.Get<GetPatternAck>()._list.Count(pattern => pattern.GetDesignPattern()?.grade > 1),
            118 => Count("pets"),
            _ => long.MaxValue,
        };

        int Count(string track) => Bought.GetValueOrDefault(track);

        // Counts kinds of item that are held, not copies: five of the same sword are one.
        int CountPieces(Slot slot, int grade) => (TableManager.Get<DesignEquipment>()?.FindSlotList(slot) ?? [])
            .Count(row => player.Account.IsHeld(row._itemId) && TableManager.Get<DesignItem>()!.GetData(row._itemId)!._grade >= grade);
    }

    /// <summary>Tickets at once; gems go evenly to all chains that are open, ten summons at a time.</summary>
    private void Summon()
    {
        // Takes the chain with the least spent, as summons times price: 5 at 300 (1500) go before
        // 20 at 100 (2000). Each pass raises a count and uses up goods or the free turn, and the
        // loop ends when nothing can be afforded.
        while (offers.Where(offer => IsCurrent(offer) && Affordable(offer) > 0)
            .MinBy(offer => _summons.GetValueOrDefault(offer._stepGroup) * offer._price) is { } chosen)
        {
            var count = Affordable(chosen);
            for (var i = 0; i < count; i++)
            {
                // A ticket is tried first, and the currency only when there is none.
                if (!IsFree(chosen) && !player.Pay(chosen._itemId, chosen._itemCount))
                {
                    player.Pay(chosen._saleType, chosen._price);
                }

                Draw(chosen);
                First.TryAdd($"summon {chosen._stepGroup}", _minutes);
            }

            // Set after the whole batch, because an entry here ends the free turn that the payment
            // above asks about.
            _summons[chosen._stepGroup] = _summons.GetValueOrDefault(chosen._stepGroup) + count;
            // The offer was current before the batch, so if it no longer is, this batch completed
            // its step and the gift is due once.
            if (!IsCurrent(chosen)
                && TableManager.Get<DesignGachaLevelBonus>()?.GetData(BonusKind.levelUp, chosen._idx) is { } gift)
            {
                player.Gain(gift._rewardItem.Select(line => new ItemReward(line.Key, line.Value)));
            }
        }

        bool IsCurrent(GachaGroup offer)
        {
            // Steps of 30 and 50 summons: the second is current from 30 on and ends at 80. A step
            // with a value below 1 has no end.
            var drawn = _summons.GetValueOrDefault(offer._stepGroup);
            var before = offers.Where(other => other._stepGroup == offer._stepGroup && other._step < offer._step)
                .Sum(other => other._stepCompleteValue);
            return player.Level >= offer._openLevel && (offer._openStage < 1 || player.IsCleared(offer._openStage))
                && drawn >= before && (offer._stepCompleteValue < 1 || drawn < before + offer._stepCompleteValue);
        }

        // The first one of a day may be free; a whole evening is one day.
        bool IsFree(GachaGroup offer) =>
            offer._freeSaleCoolTimeList.FirstOrDefault() > 0 && !_summons.ContainsKey(offer._stepGroup);

        // One if free, else up to ten tickets, else the last batch size from 2 to 10 in the list
        // that can be paid in full, or 0 if there is none.
        int Affordable(GachaGroup offer) => IsFree(offer) ? 1
            : player.Count(offer._itemId) is > 0 and var tickets ? (int)Math.Min(tickets, 10)
            : offer._gachaCountList.LastOrDefault(
                count => count is > 1 and <= 10 && player.Count(offer._saleType) >= offer._price * count);
    }

    /// <summary>A place by its weight, with average luck: each comes as soon as it is due.</summary>
    private int Pick(int source, List<int> weights)
    {
        // The first call sets the number of places, so a source must come with the same list each
        // time.
        if (!_due.TryGetValue(source, out var due))
        {
            _due[source] = due = new double[weights.Count];
        }

        // Each place gains its share, and the fullest one is picked and pays 1. Weights 3 and 1
        // add 0.75 and 0.25, which gives places 0, 0, 1, 0 and then starts over; on a tie the
        // first place wins.
        for (var i = 0; i < due.Length; i++)
        {
            due[i] += (double)weights[i] / weights.Sum();
        }

        var picked = Array.IndexOf(due, due.Max());
        due[picked]--;
        return picked;
    }

    private void Draw(GachaGroup offer)
    {
        var drawn = offer._gachaDataList[Pick(-offer._idx, offer._gachaDataList.ConvertAll(data => data._characterSeed))];
        var isHero = drawn._type == (int)GachaData.eType.character;
        // A hero comes as pieces, anything else as the item itself. A count of 0 still gives one.
        player.Gain(isHero ? drawn._characterId + PiecesFrom : drawn._characterId, Math.Max(1, drawn._count));
    }
}
