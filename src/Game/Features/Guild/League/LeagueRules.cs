namespace Brimoth;

/// <summary>When the guild league is open, who meets whom, and what a place pays. Shared by client and server.</summary>
public static class LeagueRules
{
    /// <summary>The league pauses for so long before and after midnight.</summary>
    public static TimeSpan Hold => TimeSpan.FromMinutes(TableManager.Require<DesignGameConfig>().leagueMatchHoldTime);

    public static int GroupSize => TableManager.Require<DesignGameConfig>().guildBattleMatchingGroupCount;

    /// <summary>The group of <see cref="DesignRankingReward"/> that pays the league ranking; below 0 for none.</summary>
    public static int RankingRewardGroup => TableManager.GameConfig("guildBattleRankGroup", -1);

    public static bool IsOpen(DateTime now) => now.TimeOfDay > Hold && now.TimeOfDay < TimeSpan.FromDays(1) - Hold;

    /// <summary>A fight that has begun in time may end in the pause: it counts until its day is over.</summary>
    public static bool TakesFights(DateTime now) => now.TimeOfDay > Hold;

    /// <summary>The place in the group that meets this one on that day; 0 for none.</summary>
    public static int FindPartner(int order, DayOfWeek day)
    {
        if (TableManager.Require<DesignGuildBattleMatch>().GetData((int)day) is not { } plan)
        {
            return 0;
        }

        List<int>[] games = [plan.game1, plan.game2, plan.game3, plan.game4];
        foreach (var game in games)
        {
            if (game is [var first, var second, ..] && (first == order || second == order))
            {
                return Math.Max(0, first == order ? second : first);
            }
        }

        return 0;
    }

    public static DesignLeagueMatchRating.Data? GetTier(GuildLeagueGroup? group) => group is null
        ? null
        : TableManager.Require<DesignLeagueMatchRating>().GetData(group._bigGroupRank, group._bigGroupRankPercent);

    /// <param name="tier">Null in the pre-season.</param>
    public static List<DesignGuildBattleArea.Data> GetAreas(DesignLeagueMatchRating.Data? tier) => tier is null
        ? TableManager.Require<DesignGuildBattleAreaPreSeason>()._data
        : TableManager.Require<DesignGuildBattleArea>()._data.FindAll(area => area.areaType == tier.areaType);

    /// <inheritdoc cref="GetAreas"/>
    public static DesignGuildBattleArea.Data GetArea(DesignLeagueMatchRating.Data? tier, int areaId) =>
        GetAreas(tier).Find(area => area.id == areaId) ?? throw new KeyNotFoundException($"The league has no area {areaId}.");

    /// <summary>What a place in a group of that tier pays at the end of the week.</summary>
    public static DesignLeagueRankReward.Data? GetGroupReward(DesignLeagueMatchRating.Data? tier, int rank) =>
        tier is null ? null : TableManager.Require<DesignLeagueRankReward>().GetData(rank, tier.rewardType);

    public static DesignRankingReward.Data? GetRankingReward(GuildLeagueRankingReward? result)
    {
        if (result?._ranking is not { _rank: var rank } || RankingRewardGroup < 0)
        {
            return null;
        }

        var percent = result._totalGuildCount > 0 ? rank * 100 / result._totalGuildCount : 0;
        return TableManager.Require<DesignRankingReward>().GetRewardableData(RankingRewardGroup, rank, percent, 0);
    }
}
