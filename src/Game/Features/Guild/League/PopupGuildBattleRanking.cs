/*
 * Lists the player's group in order of standing, with a countdown to the end of the week.
 * InitPopup draws everything once from GuildBattleManager: GetLines decides the order and
 * UpdateListItem turns each line into a row. A guild's place is its position in that order,
 * counted from 1, and the same number looks up the reward for the player's own tier.
 */
namespace Brimoth;

/// <summary>The guilds of the player's group as they stand this week, with what each place would pay.</summary>
public sealed class PopupGuildBattleRanking : PopupBase
{
    private const int WinPointsText = 51575;
    private const int TotalText = 51598;
    private const int StartingOrderText = 826506;

    private static GuildBattleManager League => GuildBattleManager.Instance;

    public void InitPopup()
    {
        // The hold is taken off because LeagueRules.IsOpen already turns false that long before
        // midnight.
        var end = Util.GetNextDay(Util.FindDayOfWeekDay((int)DayOfWeek.Monday)) - LeagueRules.Hold;
        UpdateTimeLabel.Add(Node.Require("Header/TimeLabel"), end, UpdateTimeLabel.eType.Remain);
        if (League.GetMyGuildMatchRating() is { } tier)
        {
            LeaguePictures.ShowTier(Node.Require("Header/Tier"), tier);
        }

        Node.Require<RowList>("Guilds").Fill(GetLines().Index(),
            static (row, line) => UpdateListItem(line.Index + 1, row, line.Item.GuildId, line.Item.Standing));
    }

    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name == "InfoBtn")
        {
            PopupGuildBattleRankingTier.OpenOwnTier();
        }
        else
        {
            // Any button other than InfoBtn closes the popup, so a new button needs a branch of
            // its own above.
            Close();
        }

        return true;
    }

    /// <summary>By id until the week's first day is counted.</summary>
    private static IEnumerable<(int GuildId, GuildLeagueGroupRanking? Standing)> GetLines()
    {
        // While no ranking exists the group's guild ids are used in ascending order, each with a
        // null standing; UpdateListItem relies on that null to tell a starting order from a
        // counted result.
        var data = League._regularLeagueInfo;
        return data._groupRankings.Count > 0
            ? data._groupRankings.OrderBy(static line => line._rank).Select(static line => (line._guildId, (GuildLeagueGroupRanking?)line))
            : data._groups.Keys.Order().Select(static guildId => (guildId, (GuildLeagueGroupRanking?)null));
    }

    private static void UpdateListItem(int rank, Node row, int guildId, GuildLeagueGroupRanking? standing)
    {
        var side = LeagueSide.Of(guildId);
        side.ShowInList(row, "NameLabel");
        row.SetActive("Own", side.IsOwn);

        // The pattern fails just for a standing with less than one win point; a null standing
        // passes. So before the first count all guilds show a place and its reward, later a guild
        // with 0 points gets place 0 and no reward, and one with 4 points gets both.
        var isPlaced = standing is not { _winScore: < 1 };
        RankingList.ShowRank(row.Require("Place"), isPlaced ? rank : 0);
        var reward = isPlaced ? LeagueRules.GetGroupReward(League.GetMyGuildMatchRating(), rank) : null;
        row.Require<RewardRow>("ItemCardPosition").Show(reward?._rewards ?? []);
        if (standing is null)
        {
            row.SetText("PointLabel", StartingOrderText);
        }
        else if (standing._winScore > 0)
        {
            row.SetText("PointLabel", WinPointsText, standing._winScore);
            row.SetText("TotalScoreLabel", TotalText, UnitNumberLabel.ConvertUnitText(standing._totalScore));
        }
    }
}
