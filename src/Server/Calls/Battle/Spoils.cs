using ReportRule = Brimoth.WorldRules.ReportRule;

namespace Brimoth.GameServer;

/// <summary>What won fights and sweeps pay outside the normal worlds, and what they cost.</summary>
public sealed class Spoils
{
    /// <summary>A sweep may count in millions. Beyond this many, one draw stands for several.</summary>
    private const int MaxDraws = 1000;

    public List<ItemReward> First { get; private init; } = [];

    /// <summary>Rewards that every win pays, without a draw.</summary>
    public List<ItemReward> Sure { get; } = [];

    public List<ItemReward> Drawn { get; } = [];

    public List<ItemReward> All => [.. First, .. Sure, .. Drawn];

    public List<AdsData> Ads { get; } = [];

    public long Exp { get; private set; }

    public Stage? Stage { get; private init; }

    /// <summary>No call begins a battle, so the entry is paid here, with the win. A sweep is a win without a fight.</summary>
    /// <param name="isAds">One entry a day may be had for an advertisement.</param>
    public static Spoils Take(Call call, DesignStage.Data stage, int times, bool isSweep = false, bool isAds = false)
    {
        if (isSweep && !call.Stages.IsClear(stage._worldId, stage._stage))
        {
            throw new Refusal(Texts.FightFirst);
        }

        if (stage.GetDesignWorld()!._clearLimit is > 0 and var limit
            && times > limit - call.Stages.PlayCount(stage._worldId, stage._stage))
        {
            throw new Refusal(Texts.ClearLimit);
        }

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
        var spoils = new Spoils();
        spoils.Enter(call, stage, times, isAds: false);
        spoils.Pay(call, stage, times);
        return spoils;
    }

    public static Spoils? OfTrial(Call call, int worldId, int number, bool isWin)
    {
        var stage = call.OpenStage(worldId, number);
        RequireReport(stage, ReportRule.Trial, ReportRule.TrialTower);
        return isWin ? Take(call, stage, 1) : null;
    }

    /// <summary>Each kind of world ends with a call of its own, which alone knows all that must hold there.</summary>
    public static void RequireReport(DesignStage.Data stage, params ReadOnlySpan<ReportRule> reports)
    {
        if (!reports.Contains(stage.GetDesignWorld()!.Rules.Report))
        {
            throw new Refusal(Texts.StageClosed);
        }
    }

    /// <summary>A lost fight is not charged, but its score counts only for a player who could have entered.</summary>
    public static void RequireEntry(Call call, DesignStage.Data stage, bool isAds)
    {
        var world = stage.GetDesignWorld()!;
        var hasAd = isAds && StageRules.AllowsAds(world) && (call.Ads.Find(AdsData.eType.ticket, world._id)?.GetCount() ?? 0) == 0;
        if (!IsFree(world) && !hasAd && !call.Purse.Has(world._needItemType, world._needItemValue))
        {
            throw new Refusal(Texts.NotEnough);
        }
    }

    /// <summary>Trials are free, whatever their world's row says.</summary>
    private static bool IsFree(DesignWorld.Data world) =>
        world._needItemType <= 0 || world.Rules.IsTrial;

    private void Enter(Call call, DesignStage.Data stage, int times, bool isAds)
    {
        var world = stage.GetDesignWorld()!;
        var isFree = IsFree(world);
        if (times < 1 || (isFree && times > 1) || world.IsNormalWorld()
            || (world._worldMapType == DesignWorld.Data.WorldMapType.Pattern
                && PatternRules.GetReqRewardCount(times, call.Goods.FreePatterns) < times))
        {
            // Nobody gets many of what costs nothing, and normal worlds pay with kills and field bosses.
            throw new Refusal(Texts.Closed);
        }

        if (isAds && StageRules.AllowsAds(world))
        {
            Ads.Add(call.Ads.Use(AdsData.eType.ticket, world._id));
            times--;
        }

        if (!isFree && times > 0)
        {
            call.Purse.Pay(world._needItemType, Num.Multiply(world._needItemValue, times));
        }
    }

    private void Pay(Call call, DesignStage.Data stage, int times)
    {
        var bonus = stage.GetDesignWorld()!.Rules.DropBonus;
        foreach (var reward in stage.GetBossRewardList().Concat(stage.GetFixedRewardList()))
        {
            Sure.Add(new(reward._itemId, Num.Multiply(WithBonus(reward), times), reward._type));
        }

        var doubledTypes = GameData.ParseStageRandomRewardDouble(call.Account.Find(SaveType.StageRandomRewardDouble)?._value ?? "");
        var (each, rest) = Math.DivRem(times, Math.Min(times, MaxDraws));
        for (var i = 0; i < Math.Min(times, MaxDraws); i++)
        {
            foreach (var reward in stage.GetBossRandomRewardList(null))
            {
                AddDrawn(reward, Num.Multiply(WithBonus(reward), (IsDoubled(reward) ? 2 : 1) * (each + (i < rest ? 1 : 0))), isNewLine: times == 1);
            }
        }

        Exp = Num.Multiply(stage._rewardTeamExp, times);
        call.GainExp(Exp);
        call.Goods.Give(First);
        call.Goods.Give(Sure);
        call.Goods.Give(Drawn);

        // Patterns have no type of their own, and come twice as soon as anything does.
        bool IsDoubled(ItemReward reward) => reward._type == (int)ItemReward.eType.DesignPattern
            ? doubledTypes.Count > 0
            : reward.GetDesignItem() is { } item && doubledTypes.Contains(item._randomRewardType);

        void AddDrawn(ItemReward reward, long count, bool isNewLine)
        {
            if (!isNewLine && Drawn.Find(line => line._itemId == reward._itemId && line._type == reward._type) is { } known)
            {
                known._count = Num.Add(known._count, count);
            }
            else
            {
                Drawn.Add(new(reward._itemId, count, reward._type));
            }
        }

        long WithBonus(ItemReward reward) =>
            bonus is { } type ? Num.ToLong(call.Stats.GetStat((int)type, reward._count, reward._itemId, stage)) : reward._count;
    }
}
