/*
 * Books the results of fights that the client reports, with one rule for each kind of battle. An
 * Answer opens the stage, narrows the world types it accepts, lets Spoils, Stages, Rankings or
 * Deals book the outcome, and then copies the result into the answer. EndBattleStage, FinishBattle
 * and FinishBossBattle return early for a lost or abandoned fight, with no stage in the answer.
 * Dungeons, patterns and the world boss take two calls: FinishBattle stores the clear, and
 * FinishBattleReward later pays for the highest stage stored.
 */
using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth.GameServer;

/// <summary>The end of a battle in a normal world, a tower or an event world.</summary>
public sealed class EndBattleStage : Rule<BattleStageReq, BattleStageAck>
{
    protected override BattleStageAck Answer(Call call, BattleStageReq request)
    {
        var stage = call.OpenStage(request._worldId, request._stage);
        var answer = new BattleStageAck { _isWin = request._isWin };
        // Leaving outweighs a reported win, though the answer still repeats _isWin as it was sent.
        if (!request._isWin || request._isLeft)
        {
            // A record of the stage would read as a clear.
            return answer;
        }

        // A count other than zero asks for a sweep, and only the two tower types are allowed one.
        // The normal branch below does not read the count, so a sweep of a normal stage has to be
        // caught here.
        if (request._sweepCount != 0)
        {
            Spoils.RequireType(stage, WorldMapType.Tower, WorldMapType.EventTower);
        }

        // Has to be read before the stage is booked below: afterwards it would count as clear, and
        // the shop offer for a first clear would not be made.
        var isFirst = !call.Stages.IsClear(stage._worldId, stage._stage);
        if (stage.GetDesignWorld()!.IsNormalWorld())
        {
            // These worlds pay with their field boss: nothing else is booked here.
            answer._stage = call.Stages.Clear(stage);
            answer._exp = $"{stage._rewardTeamExp}";
            call.GainExp(stage._rewardTeamExp);
        }
        else
        {
            // Event is on this list but not on the one for sweeps, so an event stage can be fought
            // but not swept.
            Spoils.RequireType(stage, WorldMapType.Tower, WorldMapType.EventTower, WorldMapType.Event);
            var spoils = Spoils.TakeFightOrSweep(call, stage, request._sweepCount, request._isAds);
            // Reached only when the spoils were taken without a refusal, so a rejected fight
            // enters no ranking.
            call.Rankings.RecordFloor(stage);
            answer._stage = spoils.Stage;
            answer._exp = $"{spoils.Exp}";
            answer._firstRewards = spoils.First;
            // Sure rewards come first, then the drawn ones; the first-clear rewards stay in their
            // own list.
            answer._rewardList = [.. spoils.Sure, .. spoils.Drawn];
            answer._adsList = spoils.Ads;
        }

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
        // Zero or less as the boss id means that the stage has no field boss. Other world types
        // are turned away even if their stage names one.
        if (stage._bossCharacterId <= 0 || !stage.GetDesignWorld()!.IsNormalWorld())
        {
            throw Refusal.Silent;
        }

        // The reward is taken and given first, and the clear is booked last, while the answer is
        // built. A refusal on the way therefore leaves the stage uncleared.
        var rewards = call.Stages.TakeFirstReward(stage, call.Now);
        call.Goods.Give(rewards);
        return new() { _stage = call.Stages.Clear(stage), _firstRewards = rewards };
    }
}

/// <summary>
/// The outcome of a trial is decided in Spoils.OfTrial, which gets the win flag and may return
/// null. The answer then has no stage and an empty reward list.
/// </summary>
public sealed class EndBattleStageTrial : Rule<BattleStageTrialReq, BattleStageTrialAck>
{
    protected override BattleStageTrialAck Answer(Call call, BattleStageTrialReq request)
    {
        var spoils = Spoils.OfTrial(call, request._worldId, request._stage, request._isWin);
        return new() { _stage = spoils?.Stage, _rewards = spoils?.All ?? [] };
    }
}

/// <summary>
/// Takes the same path as EndBattleStageTrial with its own request and answer types, so a change to
/// Spoils.OfTrial reaches both.
/// </summary>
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
        // Built ahead of the win check, so the book is opened for a lost guild battle too. For
        // other types it stays null and the Record call further down is skipped.
        var league = type == WorldMapType.GuildBattle ? new LeagueBook(call) : null;
        var answer = new FinishBattleAck();
        if (request._isLeft || !request._isWin)
        {
            return answer;
        }

        // These three types only store the clear and take no spoils here. FinishBattleReward finds
        // its stage through that record.
        if (type is WorldMapType.Dungeon or WorldMapType.Pattern or WorldMapType.WorldBoss)
        {
            if (type == WorldMapType.WorldBoss)
            {
                call.Rankings.Record(stage, request._score);
                // Read after the new score is recorded, so that the answer can take it into
                // account.
                answer._ranking = call.Rankings.Of(stage._worldId);
            }

            answer._stage = call.Stages.Clear(stage);
            return answer;
        }

        Spoils.RequireType(stage, WorldMapType.Promotion, WorldMapType.Passive, WorldMapType.Adventure, WorldMapType.GuildBattle);
        league?.Record(stage._worldId, request._score, request._isSweep);
        // A fight counts as one round whatever _sweepCount says: with _isSweep false and a count
        // of 5, one round is taken.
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

/// <summary>
/// The request names only a world and a count. The stage comes from the account's own records, so a
/// clear has to be stored before anything can be claimed.
/// </summary>
public sealed class FinishBattleReward : Rule<FinishBattleRewardReq, FinishBattleRewardAck>
{
    protected override FinishBattleRewardAck Answer(Call call, FinishBattleRewardReq request)
    {
        // The highest stage number decides: records for stages 3, 7 and 5 of this world give stage
        // 7. Without a record MaxBy gives null, which is refused below.
        var best = call.Account.Get<GetStageAck>()._list.Where(record => record._worldId == request._worldId)
            .MaxBy(record => record._stage);
        if (best is null || Call.Table<DesignStage>().GetStage(best._worldId, best._stage) is not { } stage
            || stage.GetDesignWorld()?._worldMapType is not (WorldMapType.Dungeon or WorldMapType.Pattern or WorldMapType.WorldBoss))
        {
            throw new Refusal(Texts.FightFirst);
        }

        // Holds back only a record with a play count of zero. Once the stage has been played, the
        // claim passes whether or not the pattern menu is open.
        if (best._playCount == 0 && !call.Stages.IsOpenPattern())
        {
            // The first wave is a gift that waits for its menu.
            throw new Refusal(Texts.StageClosed);
        }

        var spoils = Spoils.Claim(call, stage, request._sweepCount);
        // Ranking rewards are multiplied here, apart from the spoils: a line of 10 items with a
        // count of 3 pays 30. ConvertAll builds new rewards, so the lines it reads keep their own
        // counts.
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
        // The old rank has to be read before the score is recorded, or it would equal the new one.
        // Zero stands for a player without a ranking.
        var answer = new FinishBossBattleAck { OldBossRank = call.Rankings.Of(stage._worldId)._myRanking?._rank ?? 0 };
        // A lost fight still records its score; only leaving and sweeping are left out. The entry
        // is checked first, so a refused one leaves no score behind.
        if (!request.IsLeft && request.sweepCount == 0)
        {
            Spoils.RequireEntry(call, stage, request._isAds);
            call.Rankings.Record(stage, request.Score_DECIMAL);
        }

        answer.NewBossRank = call.Rankings.Of(stage._worldId)._myRanking?._rank ?? 0;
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
        // The request carries no stage number: these worlds are played on stage 1.
        var stage = call.OpenStage(request._worldId, 1);
        Spoils.RequireType(stage, WorldMapType.BossScarecrow, WorldMapType.Scarecrow, WorldMapType.Scarecrow_Custom);
        var record = call.Deals.Record(request._worldId);
        // Zero, negative, infinite and NaN damage all fail this test, NaN because its comparisons
        // are false. Such a request is then handled as a sweep.
        var isFight = request._damage is > 0 and < double.PositiveInfinity;
        // A sweep needs an earlier fight that left a best damage above zero.
        if (!isFight && record._maxDamage <= 0)
        {
            throw new Refusal(Texts.FightFirst);
        }

        if (isFight)
        {
            // The best is kept and the sum grows: with a best of 500 and a sum of 800, a hit of
            // 300 leaves 500 and 1100. A sweep changes neither.
            record._maxDamage = Math.Max(record._maxDamage, request._damage);
            record._sumDamage += request._damage;
        }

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
