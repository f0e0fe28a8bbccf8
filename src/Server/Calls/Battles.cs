/*
 * Settles finished battles and claims. A handler opens the stage, turns away world types that
 * belong to another call and lets Spoils charge the entry, draw the rewards and hand them out; the
 * filled Spoils then becomes the answer. Normal worlds go round Spoils and give team experience
 * and first rewards only. Dungeon, pattern and world boss fights just book their result, and a
 * later claim pays for the highest recorded stage. Within Spoils, Enter has to run before Pay,
 * which relies on a count of at least 1.
 */
using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth.GameServer;

/// <summary>What won fights and sweeps pay outside the normal worlds, and what they cost.</summary>
public sealed class Spoils
{
    /// <summary>A sweep may count in millions. Beyond this many, one draw stands for several.</summary>
    private const int MostDraws = 1000;

    /// <summary>
    /// Filled only by Take; a claim leaves it empty.
    /// </summary>
    public List<ItemReward> First { get; private init; } = [];

    /// <summary>The same each time.</summary>
    public List<ItemReward> Sure { get; } = [];

    /// <summary>
    /// One line per draw after a single win; after several wins, lines of the same item and type
    /// are merged.
    /// </summary>
    public List<ItemReward> Drawn { get; } = [];

    /// <summary>
    /// Builds a new list on each read, so changes to that list do not reach the three behind it.
    /// </summary>
    public List<ItemReward> All => [.. First, .. Sure, .. Drawn];

    /// <summary>
    /// Holds one entry at most, added by Enter when an advertisement stood in for the price.
    /// </summary>
    public List<AdsData> Ads { get; } = [];

    /// <summary>
    /// The total for all counted wins, not for one.
    /// </summary>
    public long Exp { get; private set; }

    /// <summary>
    /// Null after a claim, which books no clear.
    /// </summary>
    public Stage? Stage { get; private init; }

    /// <summary>No call begins a battle, so the entry is paid here, with the win. A sweep is a win without a fight.</summary>
    /// <param name="isAds">One entry a day may be had for an advertisement.</param>
    public static Spoils Take(Call call, DesignStage.Data stage, int times, bool isSweep = false, bool isAds = false)
    {
        // Tested before Clear below, which would otherwise make the stage count as cleared by the
        // sweep itself.
        if (isSweep && !call.Stages.IsClear(stage._worldId, stage._stage))
        {
            throw new Refusal(Texts.FightFirst);
        }

        // A limit of 0 or less means no limit. With a limit of 3 and 2 plays booked, one more win
        // passes (1 > 1 is false) and a sweep of 2 is refused.
        if (stage.GetDesignWorld()!._clearLimit is > 0 and var limit
            && times > limit - call.Stages.PlayCount(stage._worldId, stage._stage))
        {
            throw new Refusal(Texts.ClearLimit);
        }

        // Initializers run in the order written, so the first reward is settled before the clear
        // is booked.
        var spoils = new Spoils { First = call.Stages.TakeFirstReward(stage, call.Now), Stage = call.Stages.Clear(stage, times) };
        spoils.Enter(call, stage, times, isAds);
        spoils.Pay(call, stage, times);
        return spoils;
    }

    /// <param name="sweepCount">0 for a played fight.</param>
    public static Spoils TakeFightOrSweep(Call call, DesignStage.Data stage, int sweepCount, bool isAds) =>
        Take(call, stage, sweepCount == 0 ? 1 : sweepCount, sweepCount != 0, isAds);

    /// <summary>The claim of a dungeon: its fights are free, the furthest stage pays.</summary>
    public static Spoils Claim(Call call, DesignStage.Data stage, int times)
    {
        // No clear limit is tested and no clear is booked here, because the fights did their own
        // booking; that is why First and Stage stay unset.
        var spoils = new Spoils();
        spoils.Enter(call, stage, times, isAds: false);
        spoils.Pay(call, stage, times);
        return spoils;
    }

    /// <summary>
    /// Returns null for a lost trial, which the callers turn into an answer without stage or
    /// rewards. The world type is checked before the result, so a wrong world is refused even on a
    /// loss.
    /// </summary>
    public static Spoils? OfTrial(Call call, int worldId, int number, bool isWin)
    {
        var stage = call.OpenStage(worldId, number);
        RequireType(stage, WorldMapType.Trial, WorldMapType.TrialTower);
        return isWin ? Take(call, stage, 1) : null;
    }

    /// <summary>Each kind of world ends with a call of its own, which alone knows all that must hold there.</summary>
    public static void RequireType(DesignStage.Data stage, params ReadOnlySpan<WorldMapType> types)
    {
        if (!types.Contains(stage.GetDesignWorld()!._worldMapType))
        {
            throw new Refusal(Texts.StageClosed);
        }
    }

    /// <summary>A lost fight is not charged, but its score counts only for a player who could have entered.</summary>
    public static void RequireEntry(Call call, DesignStage.Data stage, bool isAds)
    {
        var world = stage.GetDesignWorld()!;
        // The advertisement helps only while none has been counted for this world; a missing entry
        // reads as 0. Nothing is used up here, that happens in Enter.
        var hasAd = isAds && AllowsAd(world) && (call.Ads.Find(AdBook.World, world._id)?.GetCount() ?? 0) == 0;
        // Asks for the price of a single entry, since only played fights come this way.
        if (!IsFree(world) && !hasAd && !call.Purse.Has(world._needItemType, world._needItemValue))
        {
            throw new Refusal(Texts.NotEnough);
        }
    }

    /// <summary>Trials are free, whatever their world's row says.</summary>
    private static bool IsFree(DesignWorld.Data world) =>
        world._needItemType <= 0 || world._worldMapType is WorldMapType.Trial or WorldMapType.TrialTower;

    /// <summary>
    /// Guild bosses take an advertisement without being listed. Other worlds need their id in the
    /// config, and a missing config allows none of them.
    /// </summary>
    private static bool AllowsAd(DesignWorld.Data world) =>
        world._worldMapType == WorldMapType.GuildBoss
        || TableManager.Get<DesignGameConfig>()?.adsPlayWorld.Contains(world._id) == true;

    /// <summary>
    /// Checks the count and takes the price. The checks come first, so a refused count uses up
    /// neither an advertisement nor items. Lowering times stays inside this method: Take still pays
    /// out the full count afterwards.
    /// </summary>
    private void Enter(Call call, DesignStage.Data stage, int times, bool isAds)
    {
        var world = stage.GetDesignWorld()!;
        var isFree = IsFree(world);
        // A pattern claim must be covered in full: if PatternRules grants 3 for a request of 5,
        // the whole claim is refused and not cut down to 3.
        if (times < 1 || (isFree && times > 1) || world.IsNormalWorld()
            || (world._worldMapType == WorldMapType.Pattern
                && PatternRules.GetReqRewardCount(times, call.Goods.FreePatterns) < times))
        {
            // Nobody gets many of what costs nothing, and normal worlds pay with kills and field bosses.
            throw new Refusal(Texts.Closed);
        }

        // The advertisement replaces one entry, not the whole price: a sweep of 5 still pays for
        // 4, and a single fight pays nothing.
        if (isAds && AllowsAd(world))
        {
            Ads.Add(call.Ads.Use(AdBook.World, world._id));
            times--;
        }

        if (!isFree && times > 0)
        {
            call.Purse.Pay(world._needItemType, Purse.Multiply(world._needItemValue, times));
        }
    }

    /// <summary>
    /// Works out the rewards for all wins and books them. Needs times to be at least 1, which Enter
    /// has made sure of; with 0 the division below would throw.
    /// </summary>
    private void Pay(Call call, DesignStage.Data stage, int times)
    {
        // The stat that raises reward counts in this kind of world; 0 stands for none, and Grown
        // then leaves the count alone.
        var bonus = stage.GetDesignWorld()!._worldMapType switch
        {
            WorldMapType.Tower or WorldMapType.EventTower => FunctionType.tower_drop_count,
            WorldMapType.Boss or WorldMapType.EventBoss => FunctionType.boss_drop_count,
            _ => (FunctionType)0,
        };
        foreach (var reward in stage.GetBossRewardList().Concat(stage.GetFixedRewardList()))
        {
            // Grown is applied to the count of one win and multiplied afterwards, so its result is
            // turned into a whole number per win.
            Sure.Add(new(reward._itemId, Purse.Multiply(Grown(reward), times), reward._type));
        }

        var doubledTypes = GameData.ParseStageRandomRewardDouble(call.Account.Find(SaveType.StageRandomRewardDouble)?._value ?? "");
        // Spreads the wins over the draws without losing any. For 2500 wins there are 1000 draws
        // with each = 2 and rest = 500: the first 500 draws count 3 times and the others twice,
        // 1500 + 1000 = 2500. Up to 1000 wins, each is 1 and rest is 0, so every win has its own
        // draw.
        var (each, rest) = Math.DivRem(times, Math.Min(times, MostDraws));
        for (var i = 0; i < Math.Min(times, MostDraws); i++)
        {
            // Asked for again in each round, as one result would otherwise be repeated for all
            // wins.
            foreach (var reward in stage.GetBossRandomRewardList(null))
            {
                // A reward without a design item is never doubled.
                var factor = reward.GetDesignItem() is { } item && doubledTypes.Contains(item._randomRewardType) ? 2 : 1;
                // For a single win, two draws of the same item stay two lines in the answer.
                AddDrawn(reward, Purse.Multiply(Grown(reward), factor * (each + (i < rest ? 1 : 0))), isNewLine: times == 1);
            }
        }

        Exp = Purse.Multiply(stage._rewardTeamExp, times);
        call.GainExp(Exp);
        // Booked only after all lists are complete. First was already taken in Take but is handed
        // over here, together with the rest.
        call.Goods.Give(First);
        call.Goods.Give(Sure);
        call.Goods.Give(Drawn);

        void AddDrawn(ItemReward reward, long count, bool isNewLine)
        {
            // Item and type must both match, since the same id under another type is a different
            // reward. Merging keeps the list short however many draws there are.
            if (!isNewLine && Drawn.Find(line => line._itemId == reward._itemId && line._type == reward._type) is { } known)
            {
                known._count = Purse.Add(known._count, count);
            }
            else
            {
                // A new object and not the drawn one, because its count grows with later draws and
                // the stage's reward must not change with it.
                Drawn.Add(new(reward._itemId, count, reward._type));
            }
        }

        long Grown(ItemReward reward) =>
            bonus == 0 ? reward._count : Num.ToLong(call.Stats.GetStat((int)bonus, reward._count, reward._itemId, stage));
    }
}

/// <summary>The end of a battle in a normal world, a tower or an event world.</summary>
public sealed class EndBattleStage : Rule<BattleStageReq, BattleStageAck>
{
    protected override BattleStageAck Answer(Call call, BattleStageReq request)
    {
        var stage = call.OpenStage(request._worldId, request._stage);
        var answer = new BattleStageAck { _isWin = request._isWin };
        if (!request._isWin || request._isLeft)
        {
            // A record of the stage would read as a clear.
            return answer;
        }

        // Only towers can be swept. This turns away sweeps of normal worlds, which skip the type
        // check further down, and of event worlds, which that check lets through.
        if (request._sweepCount != 0)
        {
            Spoils.RequireType(stage, WorldMapType.Tower, WorldMapType.EventTower);
        }

        // Has to be read before either branch books the clear, after which it would be false for a
        // first win too.
        var isFirst = !call.Stages.IsClear(stage._worldId, stage._stage);
        if (stage.GetDesignWorld()!.IsNormalWorld())
        {
            // These worlds pay with their field boss: nothing else is booked here.
            answer._stage = call.Stages.Clear(stage);
            // The stage's value is paid once, as a sweep cannot get here.
            answer._exp = $"{stage._rewardTeamExp}";
            call.GainExp(stage._rewardTeamExp);
        }
        else
        {
            // Event worlds are allowed here because sweeps of them were refused above.
            Spoils.RequireType(stage, WorldMapType.Tower, WorldMapType.EventTower, WorldMapType.Event);
            var spoils = Spoils.TakeFightOrSweep(call, stage, request._sweepCount, request._isAds);
            call.Rankings.RecordFloor(stage);
            answer._stage = spoils.Stage;
            answer._exp = $"{spoils.Exp}";
            answer._firstRewards = spoils.First;
            // Sure and drawn rewards share one list in this answer, while the first rewards have
            // their own.
            answer._rewardList = [.. spoils.Sure, .. spoils.Drawn];
            answer._adsList = spoils.Ads;
        }

        // Reached by normal worlds as well as towers and event worlds, so the first clear of any
        // of them brings an offer.
        if (isFirst)
        {
            answer._instantShop = InstantShop.CreateInstantShop(
                call.Now, DesignInstantShopCategory.eCondition.StageFirstClear, stage._worldId, stage._stage);
            new ShopBook(call).Offer(answer._instantShop);
        }

        return answer;
    }
}

/// <summary>The field boss of a normal stage: counts as the clear and pays its first rewards.</summary>
public sealed class EndBattleStageBoss : Rule<BattleStageBossReq, BattleStageBossAck>
{
    protected override BattleStageBossAck Answer(Call call, BattleStageBossReq request)
    {
        var stage = call.OpenStage(request._worldId, request._stage);
        if (stage._bossCharacterId <= 0 || !stage.GetDesignWorld()!.IsNormalWorld())
        {
            throw Refusal.Silent;
        }

        // Taken before Clear in the answer below, so that the first reward is settled while this
        // win is not yet booked.
        var rewards = call.Stages.TakeFirstReward(stage, call.Now);
        call.Goods.Give(rewards);
        return new() { _stage = call.Stages.Clear(stage), _firstRewards = rewards };
    }
}

public sealed class EndBattleStageTrial : Rule<BattleStageTrialReq, BattleStageTrialAck>
{
    protected override BattleStageTrialAck Answer(Call call, BattleStageTrialReq request)
    {
        var spoils = Spoils.OfTrial(call, request._worldId, request._stage, request._isWin);
        return new() { _stage = spoils?.Stage, _rewards = spoils?.All ?? [] };
    }
}

public sealed class EndBattleStageTrialTower : Rule<BattleStageTrialTowerReq, BattleStageTrialTowerAck>
{
    protected override BattleStageTrialTowerAck Answer(Call call, BattleStageTrialTowerReq request)
    {
        var spoils = Spoils.OfTrial(call, request._worldId, request._stage, request._isWin);
        return new() { _stage = spoils?.Stage, _rewards = spoils?.All ?? [] };
    }
}

/// <summary>Promotions, training and adventures pay here; dungeons, patterns and the world boss with their claim.</summary>
public sealed class FinishBattle : Rule<FinishBattleReq, FinishBattleAck>
{
    protected override FinishBattleAck Answer(Call call, FinishBattleReq request)
    {
        var stage = call.OpenStage(request._worldId, request._stageNum);
        var type = stage.GetDesignWorld()!._worldMapType;
        // Created before the loss check, so its constructor also runs for a lost guild battle,
        // although Record is reached only by a win.
        var league = type == WorldMapType.GuildBattle ? new LeagueBook(call) : null;
        var answer = new FinishBattleAck();
        if (request._isLeft || !request._isWin)
        {
            return answer;
        }

        // These worlds return without Spoils, so no entry is charged and no reward given. The
        // clear booked here is what FinishBattleReward later looks up.
        if (type is WorldMapType.Dungeon or WorldMapType.Pattern or WorldMapType.WorldBoss)
        {
            if (type == WorldMapType.WorldBoss)
            {
                call.Rankings.Record(stage, request._score);
                // Read after Record, so the answer reflects the new score.
                answer._ranking = call.Rankings.Of(stage._worldId);
            }

            answer._stage = call.Stages.Clear(stage);
            return answer;
        }

        Spoils.RequireType(stage, WorldMapType.Promotion, WorldMapType.Passive, WorldMapType.Adventure, WorldMapType.GuildBattle);
        league?.Record(stage._worldId, request._score, request._isSweep);
        // The sweep count matters only for a sweep; a played fight counts once whatever number was
        // sent.
        var spoils = Spoils.Take(call, stage, request._isSweep ? request._sweepCount : 1, request._isSweep);
        answer._stage = spoils.Stage;
        answer._exp = $"{spoils.Exp}";
        answer.FirstClearedItemReward = spoils.First;
        answer.ItemRewardsWithoutFirstClearedItemReward = spoils.Sure;
        answer.ItemRewardsWithoutFirstClearedRandomItemReward = spoils.Drawn;
        answer._patterns = call.Goods.Patterns;
        return answer;
    }
}

public sealed class FinishBattleReward : Rule<FinishBattleRewardReq, FinishBattleRewardAck>
{
    protected override FinishBattleRewardAck Answer(Call call, FinishBattleRewardReq request)
    {
        // MaxBy gives null when the world has no record at all, which the next check turns into a
        // refusal.
        var best = call.Account.Get<GetStageAck>()._list.Where(record => record._worldId == request._worldId)
            .MaxBy(record => record._stage);
        if (best is null || Call.Table<DesignStage>().GetStage(best._worldId, best._stage) is not { } stage
            || stage.GetDesignWorld()?._worldMapType is not (WorldMapType.Dungeon or WorldMapType.Pattern or WorldMapType.WorldBoss))
        {
            throw new Refusal(Texts.FightFirst);
        }

        // A record with a play count of 0 was not earned by a booked win, so it pays only once the
        // pattern menu is open.
        if (best._playCount == 0 && !call.Stages.IsOpenPattern())
        {
            // The first wave is a gift that waits for its menu.
            throw new Refusal(Texts.StageClosed);
        }

        // Runs before the ranking rewards because Enter refuses a count below 1, which would
        // otherwise reach the multiplication below.
        var spoils = Spoils.Claim(call, stage, request._sweepCount);
        var ranking = call.Rankings.Reward(stage.GetDesignWorld()!)
            .ConvertAll(line => new ItemReward(line._itemId, line._count * request._sweepCount));
        call.Goods.Give(ranking);
        return new()
        {
            _exp = $"{spoils.Exp}",
            ItemRewardsWithoutFirstClearedItemReward = spoils.Sure,
            ItemRewardsWithoutFirstClearedRandomItemReward = spoils.Drawn,
            _rankingReward = ranking,
            _patterns = call.Goods.Patterns,
            _patternInfo = call.Account.Get<GetPatternAck>()._info,
        };
    }
}

/// <summary>A boss keeps the best score; a sweep has none.</summary>
public sealed class FinishBossBattle : Rule<FinishBossBattleReq, FinishBossBattleAck>
{
    protected override FinishBossBattleAck Answer(Call call, FinishBossBattleReq request)
    {
        var stage = call.OpenStage(request.WorldID, request.Stage);
        Spoils.RequireType(stage, WorldMapType.Boss, WorldMapType.EventBoss);
        // Must be read before Record changes the ranking; 0 means that the player has no rank.
        var answer = new FinishBossBattleAck { OldBossRank = call.Rankings.Of(stage._worldId)._myRanking?._rank ?? 0 };
        // Stands before the win check on purpose: a lost fight still scores, while leaving early
        // or sweeping does not.
        if (!request.IsLeft && request.sweepCount == 0)
        {
            Spoils.RequireEntry(call, stage, request._isAds);
            call.Rankings.Record(stage, request.Score_DECIMAL);
        }

        answer.NewBossRank = call.Rankings.Of(stage._worldId)._myRanking?._rank ?? 0;
        // A lost fight ends here with both ranks filled in, uncharged and unpaid.
        if (request.IsLeft || !request.IsWin)
        {
            return answer;
        }

        var spoils = Spoils.TakeFightOrSweep(call, stage, request.sweepCount, request._isAds);
        answer._stage = spoils.Stage;
        answer.FirstClearedItemReward = spoils.First;
        answer.ItemRewardsWithoutFirstClearedItemReward = spoils.Sure;
        answer.ItemRewardsWithoutFirstClearedRandomItemReward = spoils.Drawn;
        answer._adsList = spoils.Ads;
        return answer;
    }
}

/// <summary>Scarecrows count the damage dealt.</summary>
public sealed class FinishBossDealBattle : Rule<FinishBossDealBattleReq, FinishBossDealBattleAck>
{
    protected override FinishBossDealBattleAck Answer(Call call, FinishBossDealBattleReq request)
    {
        // These worlds are played on stage 1 only, so the request names just the world.
        var stage = call.OpenStage(request._worldId, 1);
        Spoils.RequireType(stage, WorldMapType.BossScarecrow, WorldMapType.Scarecrow, WorldMapType.Scarecrow_Custom);
        var record = call.Deals.Record(request._worldId);
        // NaN fails both comparisons, so like zero, negative and infinite damage it makes the call
        // a sweep and never spoils the sum.
        var isFight = request._damage is > 0 and < double.PositiveInfinity;
        if (!isFight && record._maxDamage <= 0)
        {
            throw new Refusal(Texts.FightFirst);
        }

        if (isFight)
        {
            // Two separate figures: after fights of 50 and 30 the best is 50 and the sum 80. A
            // sweep changes neither.
            record._maxDamage = Math.Max(record._maxDamage, request._damage);
            record._sumDamage += request._damage;
        }

        // A sweep must also pass the clear check in Take, in addition to the damage record asked
        // for above.
        var spoils = Spoils.Take(call, stage, isFight ? 1 : request._sweepCount, isSweep: !isFight);
        return new()
        {
            _data = record,
            _stage = spoils.Stage,
            FirstClearedItemReward = spoils.First,
            ItemRewardsWithoutFirstClearedItemReward = spoils.Sure,
            ItemRewardsWithoutFirstClearedRandomItemReward = spoils.Drawn,
        };
    }
}
