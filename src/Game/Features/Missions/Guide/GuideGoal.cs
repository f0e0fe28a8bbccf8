using Slot = Brimoth.DesignEquipment.Data.Slot;
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

/// <summary>What the guide asks for now: a pending guide content, or else the current guide mission.</summary>
/// <param name="Steps">The pointer's way there, each a <see cref="GuideStep"/>.</param>
public sealed record GuideGoal(string Text, long Progress, long Target, List<string> Steps, int RewardItemId, long RewardCount)
{
    /// <summary>A message with a number in it takes time to read.</summary>
    private const float MessageSeconds = 2.5f;

    /// <summary>For what the hero earns in so many seconds nobody is sent elsewhere.</summary>
    private const double LongestWait = 30;

    private const int GrowText = 823040;
    private const int GrowElsewhereText = 823045;
    private const int FightOnText = 823041;
    private const int EarnedText = 823076;
    private const int FoundText = 823077;
    private const int RewardText = 823078;
    private const int ExperienceText = 823079;
    private const int AllSpentText = 830100;
    private const int IdleText = 823046;
    private const int AutoTip = 823051;

    /// <summary>Null before the records are loaded, and when the guide is through.</summary>
    public static GuideGoal? Current => FindDetour() ?? Of(GuideMissionManager.Instance.GetGuideMission());

    /// <summary>To gain combat power, by one way after another.</summary>
    public bool IsGrowth { get; private init; }

    /// <summary>What the player has too little of for the next step. The way leads to rewards that bring it, while there are any.</summary>
    public ItemReward? Missing { get; private init; }

    /// <summary>At the end of its way the next one begins, until the goal is reached.</summary>
    public bool LeadsOn { get; private init; }

    public bool IsReached => Progress >= Target;

    public string ProgressText => $"{Math.Min(Progress, Target):N0} / {Target:N0}";

    /// <summary>To gain the power that a stage takes, and before that to use the skills.</summary>
    public static GuideGoal ToGrowFor(DesignStage.Data stage)
    {
        if (StageManager.Instance.WaitsForAuto(stage))
        {
            return new(GetGrowthText(stage), Progress: 0, Target: 1, [.. SkillWays.LeaveEmptySet(), $"TopUI/BattleInfo/Skill/Auto#{AutoTip}"],
                RewardItemId: 0, RewardCount: 0);
        }

        var power = Num.ToLong(PartyManager.Instance.GetCurrentPartyBattleStat());
        var needed = Num.ToLong(StageManager.Instance.GetPowerFor(stage));
        return new(GetGrowthText(stage), power, needed, power < needed ? GrowthAdvice.FindSteps() : [], RewardItemId: 0, RewardCount: 0)
        {
            IsGrowth = true,
            LeadsOn = true,
        };
    }

    public static string GetGrowthText(DesignStage.Data stage) => StageManager.Instance.WaitsForAuto(stage) ? Texts.Get(IdleText)
        : stage.GetDesignWorld()!.IsNormalWorld() ? Texts.Format(GrowText, StageNames.Number(stage))
        : Texts.Format(GrowElsewhereText, StageNames.Of(stage));

    /// <summary>Claims the current goal, which must be reached. False when nothing can be claimed.</summary>
    public static bool Claim(UIButton? button = null)
    {
        if (FindDetour() is not null && GuideContentsManager.Instance.GetGuideContents() is { } content)
        {
            return GuideContentsManager.Instance.ReqReward(content.id);
        }

        MissionProgressManager.Instance.ReqGuideMission(isRewardSync: true, button);
        return true;
    }

    /// <summary>No press brings it nearer now.</summary>
    public void TellToFightOn() => InstanceMsg.AddMsg(
        IsGrowth ? Texts.Get(AllSpentText)
        : Missing is not { _itemId: var itemId } ? Texts.Get(FightOnText)
        : !ItemSources.IsDropped(itemId) && ItemSources.Find(itemId) is [var place, ..] ? DescribeMissing(FoundText, Texts.Get(place.Name))
        : DescribeMissing(EarnedText),
        duration: MessageSeconds);

    /// <summary>Why the way leads to rewards; empty where it doesn't.</summary>
    public string DescribeReward() => Missing is null ? "" : DescribeMissing(RewardText);

    private string DescribeMissing(int text, string place = "") => Texts.Format(text, Texts.Amount(Missing!._itemId, Missing._count),
        Missing._itemId == GuidePrices.Experience ? Texts.Get(ExperienceText) : Texts.ItemName(Missing._itemId), place);

    /// <summary>
    /// A pending guide content. The guide goes on without it while its ticket takes hours to come. What is reached by then is claimed first, but
    /// breaks off no pointer.
    /// </summary>
    private static GuideGoal? FindDetour() =>
        (PopupManager.IsOpen<PopupGuideTutorial>() || !GuideMissionManager.Instance.GetGuideMission().CheckRewardOpen())
        && GuideContentsManager.Instance.GetGuideContents() is { } content && Of(content) is var detour
        && detour is not { Missing: not null, Steps.Count: 0 } ? detour : null;

    private static GuideGoal Of(DesignGuideContents.Data content)
    {
        var progress = GuideContentsManager.Instance.GetState(content.id) == GuideContentsManager.State.None ? 0 : 1;
        var goal = new GuideGoal(Texts.Get(content.name), progress, Target: 1, content.step, content.rewardType, content.rewardValue);
        return goal.IsReached ? goal : goal.OrToRewards(GuidePrices.FindMissing(content.type));
    }

    private static GuideGoal? Of(GuideMissionProgressData record)
    {
        if (record._isReward || record.GetDesignGuideMission() is not { _criteriaData: var criteria } row)
        {
            return null;
        }

        var text = TableManager.GetCriteriaDesc(criteria);

        // A hunt only takes time, and so does the use of skills once they are automatic.
        var hasWay = row._step.Exists(static path => new GuideStep(path) is var step && (!step.IsOptional || step.FindButton() is not null));
        var goal = new GuideGoal(text, record._curValue, criteria._value, hasWay ? row._step : [], row._rewardItemType, row._rewardItemValue);
        return goal.IsReached ? goal : goal.Towards(row).OrToRewards(GuidePrices.FindMissing(criteria));
    }

    private GuideGoal Towards(DesignGuideMission.Data row)
    {
        var (goal, criteria) = (this, row._criteriaData);
        return (TYPE)criteria._type switch
        {
            TYPE.StageClear_Target => goal.Towards(TableManager.Require<DesignStage>().Require(criteria._conditionList[0])),
            TYPE.Stat_LevelUp_Target => goal with
            {
                Steps = LevelWays.ToPayableLevel(goal.Steps, TableManager.Require<DesignUpgrade>().Require(criteria._conditionList[0])),
            },
            TYPE.Weapon_Grade_Level_Target => goal with { Steps = GearWays.ToPieceToRaise(goal.Steps, Slot.Weapon, criteria) },
            TYPE.Armor_Grade_Level_Target => goal with { Steps = GearWays.ToPieceToRaise(goal.Steps, Slot.Armor, criteria) },
            TYPE.GatchaStepUp_Buy_Target when SupplyWays.HasFewTickets(criteria._conditionList[0], goal.Target - goal.Progress) => goal with
            {
                Steps = SupplyWays.ToSingleSummon(goal.Steps),
                LeadsOn = GuidePrices.FindMissing(criteria) is null,
            },
            TYPE.Item_Use when criteria.MatchesFirst(ItemIds.TraitPoints) => goal.TowardsAnyOf(HeroWays.ToTraits()),
            TYPE.Item_Use when criteria.MatchesFirst(ItemIds.MasteryPoints) => goal.TowardsAnyOf(SkillWays.ToMasteries()),

            // Which spare piece to burn in place of what the guide has paid is the player's choice.
            TYPE.Altar_LvUpCount when Global.Instance._inventory.GetCount(ItemIds.CandleEnd) == 0 =>
                goal with { Steps = [.. goal.Steps[..^2], goal.Steps[^1]] },
            TYPE.Pattern_LvUpCount => goal.TowardsAnyOf(GearWays.ToPatternLevels()),
            TYPE.Skill_Count => goal.TowardsAnyOf(SkillWays.ToNewSkills()),
            TYPE.Skill_Amount when SkillWays.ToActiveSkill() is var way => goal with
            {
                Steps = way.Count > 0 && row._step.Contains(way[^1]) ? goal.Steps : way,
                LeadsOn = true,
            },
            TYPE.Skill_FameUp_Count_Target => goal.TowardsAnyOf(SkillWays.ToFame(criteria._conditionList[0])) with { LeadsOn = true },
            TYPE.Skill_Use when SkillWays.LeaveEmptySet() is { Count: > 0 } way => goal with { Steps = [.. way, .. row._step] },
            _ => goal,
        };
    }

    /// <summary>Whoever can't pay the next step is led to rewards that bring what he lacks. Without any he can only fight on, or use gems.</summary>
    private GuideGoal OrToRewards(ItemReward? missing)
    {
        if (missing is null || IsGrowth || Steps.Count == 0)
        {
            return this;
        }

        var isAlmostEarned = BattleRecordManager.Instance._rewardRecord.IsEarnedWithin(LongestWait, missing);
        var way = isAlmostEarned ? null : GrowthAdvice.FindRewards(missing).FirstOrDefault();
        return way is null && GuidePrices.CanBeGems(missing._itemId) ? this : this with { Missing = missing, Steps = way ?? [], LeadsOn = true };
    }

    /// <summary>Any of these ways would do. The goal keeps its own only while that is one of them, or goes on from there.</summary>
    private GuideGoal TowardsAnyOf(IEnumerable<List<string>> ways)
    {
        List<List<string>> payable = [.. ways];
        return payable.Count == 0 || payable.Exists(way => IsPart(Steps, way) || IsPart(way, Steps)) ? this : this with { Steps = payable[0] };

        // The first step may carry a tip.
        static bool IsPart(List<string> part, List<string> way) => !part.Skip(1).Except(way).Any();
    }

    /// <summary>The way to a stage ends in a refusal while the hero fights there already, or is too weak.</summary>
    private GuideGoal Towards(DesignStage.Data stage)
    {
        if (ToGrowFor(stage) is { IsReached: false } growth)
        {
            return growth with { RewardItemId = RewardItemId, RewardCount = RewardCount };
        }

        return WorldEntry.IsInPlay(stage) ? this with { Steps = [] }
            : IsFarAhead(stage) ? this with { Steps = GuidePath.From("GlobalMenu/BattleRecord/RewardList/Close?", "GlobalMenu/GuideMission/RoadSign") }
            : this;
    }

    /// <summary>
    /// The hero has gone back further than the map looks ahead: it would open where he is. The sign above the guide leads on, but an open record
    /// hides it.
    /// </summary>
    private static bool IsFarAhead(DesignStage.Data stage) =>
        TableManager.Require<DesignStage>().GetData(StageManager.Instance._playStageId) is { } here
            && NextStage.FindUnwon(here) is null && RoadSign.Find(here) is { State: RoadState.Open } sign && sign.Stage == stage;
}
