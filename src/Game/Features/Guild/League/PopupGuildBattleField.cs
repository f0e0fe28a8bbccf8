/*
 * Draws the day's match and leads on to the screen of a single area. InitPopup stores the hall's
 * guild record, builds one LeagueBoss per area and then draws season, guilds and bosses from the
 * shared GuildBattleManager, which holds the match data; the screen keeps no scores of its own.
 * LeagueScreens calls UpdateView when there are new scores, and the narrower updates when a reward
 * mark changes. The bosses have to exist before the first UpdateView, because the counts and guild
 * marks are taken from their list.
 */
namespace Brimoth;

/// <summary>Today's match of the league: the town with a boss in each area, and who leads where.</summary>
public sealed class PopupGuildBattleField : PopupBase
{
    private const int StandingText = 51561;
    private const int NoStandingText = 826505;
    private const int FirstSeasonText = 826507;

    private GuildData _guildData = null!;
    private Node _aniRoot = null!;
    private List<LeagueBoss> _bossList = [];

    private static GuildBattleManager League => GuildBattleManager.Instance;

    public void InitPopup(GuildData guildData)
    {
        (_guildData, _aniRoot) = (guildData, Node.Require("AniRoot"));
        // The bar takes its currencies from the area table, so it lists what the areas cost
        // whichever tier the guild is in.
        Node.Require<CurrencyBar>("MoneyPosition").Show(TableManager.Require<DesignGuildBattleArea>()._apItemTypeList);
        MakeBoss();
        UpdateView();
        // Comes after the field is fully drawn, since it may open the area's screen on top of it.
        ReturnToArea();
        if (League._IsRewardAreaWinlose)
        {
            WebConnector.Add<WWWRecvGuildLeagueAreaWinloseReward>().Req();
        }
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "Schedule":
                // LockGuildLeague returns true when the league may not be used now, so the popup
                // opens on false. The press counts as handled in both cases.
                if (!GuildBattleManager.LockGuildLeague())
                {
                    PopupManager.Open<PopupGuildBattleSchedule>().InitPopup();
                }

                return true;
            case "Ranking":
                if (!GuildBattleManager.LockGuildLeague())
                {
                    PopupManager.Open<PopupGuildBattleRanking>().InitPopup();
                }

                return true;
            case "InfoBtn":
                // Needs no lock check here: OpenOwnTier makes its own, and also does nothing
                // without a tier.
                PopupGuildBattleRankingTier.OpenOwnTier();
                return true;
            default:
                return false;
        }
    }

    /// <summary>The screen may have stayed open from one season into the next.</summary>
    public void UpdateView()
    {
        UpdateSeason();
        UpdateGuildInfo();
        UpdateBossInfo();
    }

    public void UpdateBossInfo()
    {
        // Runs on its own after a reward is claimed, so it may not rely on UpdateSeason or
        // UpdateGuildInfo having run just before.
        _bossList.ForEach(static boss => boss.ShowMatch(League));
        // A level area counts for neither side: with five areas, two ahead, one behind and two
        // level, the labels read 2 and 1.
        var scores = _bossList.ConvertAll(static boss => League.GetAreaScore(boss.AreaId));
        _aniRoot.SetText("GuildInfo/WinCount/MyWin", $"{scores.Count(static score => score.IsAhead)}");
        _aniRoot.SetText("GuildInfo/WinCount/EnemyWin", $"{scores.Count(static score => score.IsBehind)}");
    }

    public void UpdateRankingNew() => _aniRoot.SetActive("Menu/Ranking/New", League._IsRewardGroupRanking);

    private void MakeBoss()
    {
        _bossList = League.Areas.ConvertAll(area => LeagueBoss.Add(_aniRoot.Require("BossPosition"), area));
        // The area id is also the name of the boss's child node under BossPosition, and the click
        // is bound by that path. Two areas with one id would collide here.
        _bossList.ForEach(boss => _aniRoot.OnClick($"BossPosition/{boss.AreaId}", () => SelectBoss(boss.AreaId)));
    }

    private void SelectBoss(int areaId)
    {
        if (!GuildBattleManager.LockGuildLeague())
        {
            PopupManager.Open<PopupGuildBattleStart>().InitPopup(_guildData, areaId);
        }
    }

    private void ReturnToArea()
    {
        // The id is cleared before it is tested, so one return opens the area once and a later
        // opening of the field stays on the field. An id without a stage, or a stage whose world
        // is no area of the league, opens nothing.
        var stage = TableManager.Require<DesignStage>().GetData(League._returnStageId);
        League._returnStageId = 0;
        if (stage is not null && League.FindAreaOfWorld(stage._worldId) is { } area)
        {
            PopupManager.Open<PopupGuildBattleStart>().InitPopup(_guildData, area.id);
        }
    }

    private void UpdateSeason()
    {
        // Null without a rated group, as in the pre-season; the tier badge is then hidden instead
        // of drawn.
        var tier = League.GetMyGuildMatchRating();
        _aniRoot.SetActive("PreSeason", League.IsPreSeason());
        _aniRoot.SetText("PreSeason/Note", FirstSeasonText, Util.FindDayOfWeekDay((int)DayOfWeek.Monday));
        _aniRoot.SetActive("Menu", !League.IsPreSeason());
        _aniRoot.SetActive("Tier", tier is not null);
        if (tier is not null)
        {
            LeaguePictures.ShowTier(_aniRoot.Require("Tier/InfoBtn"), tier);
        }

        UpdateRankingNew();
    }

    private void UpdateGuildInfo()
    {
        var (own, rival) = (LeagueSide.Own(_guildData), LeagueSide.Rival);
        ShowSide(_aniRoot.Require("GuildInfo/MyGuild"), own);
        ShowSide(_aniRoot.Require("GuildInfo/EnemyGuild"), rival);
        // The bosses carry the marks of both guilds, so they are redrawn together with the two
        // sides.
        _bossList.ForEach(boss => boss.ShowMarks(own, rival));

        var remainTime = _aniRoot.Require("GuildInfo/RemainTime");
        // RemainTimeEnd hides this node when the clock runs out; a refresh has to show it again
        // before a new end time is set.
        remainTime.SetActive(true);
        var end = GuildBattleManager.GetGuildLeagueLeftTime();
        var clock = UpdateTimeLabel.Add(remainTime.Require("TimeLabel"), end, UpdateTimeLabel.eType.Remain);
        clock.SetUpdateTime(true);
        clock.SetAutoHide(true, RemainTimeEnd);
    }

    private void RemainTimeEnd() => _aniRoot.SetActive("GuildInfo/RemainTime", false);

    private static void ShowSide(Node node, LeagueSide side)
    {
        side.Show(node);
        // Null while the guild has no line in the ranking, which gives the text without a
        // standing. In the pre-season the label is emptied whatever was found, as the rival there
        // has the id 0 and belongs to no group.
        var standing = League._regularLeagueInfo._groupRankings.Find(line => line._guildId == side.GuildId);
        var text = standing is null ? Texts.Get(NoStandingText) : Texts.Format(StandingText, standing._rank, standing._winScore);
        node.SetText("RankingLabel", League.IsPreSeason() ? "" : text);
    }
}
