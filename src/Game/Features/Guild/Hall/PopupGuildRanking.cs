/*
 * Shows the league's ranking as a podium and a list, with the player's own guild in a row of its
 * own. The standings come from GuildBattleManager and must be loaded before InitPopup, which draws
 * them at once; the own name and mark come from the hall's data. The reward button has two uses,
 * claiming a waiting reward or listing the possible ones, and UpdateIsNew sets its text to match.
 */
namespace Brimoth;

/// <summary>All guilds by their rating in the league, and the reward of the season's ranking.</summary>
public sealed class PopupGuildRanking : PopupBase
{
    private const int RatingText = 51577;
    private const int NoRatingText = 51588;
    private const int ClaimText = 826003;
    private const int RewardsText = 826004;

    private static GuildBattleManager League => GuildBattleManager.Instance;

    public void InitPopup(PopupGuild popupGuild)
    {
        UpdateList(popupGuild._guildData);
        UpdateIsNew();
        PopupGuild.ReqGuildBattle(enterGuildBattle: false);
    }

    public void UpdateIsNew()
    {
        Node.SetActive("RewardBtn/New", League._IsRewardRanking);
        Node.SetText("RewardBtn", League._IsRewardRanking ? ClaimText : RewardsText);
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                PopupGuild.ReqGuildBattle(enterGuildBattle: false);
                Close();
                return true;
            // A waiting reward goes first. Without one the button lists the rewards of the group,
            // and a negative group falls through to the default and returns false.
            case "RewardBtn" when League._IsRewardRanking:
                WebConnector.Add<WWWRecvGuildLeagueRankingReward>().Req(btn);
                return true;
            case "RewardBtn" when LeagueRules.RankingRewardGroup is >= 0 and var group:
                PopupManager.Open<PopupGuildBossRankingRewardList>().Init(group);
                return true;
            default:
                return false;
        }
    }

    private static Action<Node> Mark(string markName) => face => face.AddTemplate("Guild/", "Mark").SetIcon("", markName);

    private void UpdateList(GuildData ownGuild)
    {
        var data = League._leagueRankingData;
        List<RankingList.Entry> entries = [.. data._rankings.OrderBy(static ranking => ranking._rank).Select(ToEntry)];
        RankingList.ShowPodium(Node.Require("Podium"), entries);
        // A guild that is missing from the standings gets an entry with rank 0 and the text for no
        // rating.
        var own = entries.Find(static entry => entry.IsOwn) ?? new(Rank: 0, "", Texts.Get(NoRatingText));
        // The own row takes its name and mark from the hall, so it is complete even for an
        // unranked guild. With no entries at all it is left out.
        Node.Require<RankingList>("Ranking")
            .Show(entries, entries.Count > 0 ? own with { Name = ownGuild._name, AddFace = Mark(ownGuild._markSpriteName) } : null);

        RankingList.Entry ToEntry(GuildLeagueRanking ranking)
        {
            // A ranking may name a guild that is not among _guilds. It keeps its place and score,
            // but gets the no-guild text and no mark.
            var guild = data._guilds.Find(other => other._guildId == ranking._guildId);
            return new(
                ranking._rank,
                guild?._Name ?? Texts.Get(Texts.NoGuild),
                Texts.Format(RatingText, ranking._ratingScore),
                guild is null ? null : Mark(guild._MarkSpriteName),
                IsOwn: ranking._guildId == data._guildId);
        }
    }
}
