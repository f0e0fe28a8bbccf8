/*
 * Lets the clock of a running game pass midnight and checks that daily goals, shop offers, towers
 * and expiry dates follow without a new login. Most tests start at 23:59 and wait for
 * OverMidnight, then compare the screen or the server's state with the new day.
 */
using static Brimoth.Game.Tests.ShopDriver;

namespace Brimoth.Game.Tests;

/// <summary>A game that is played over midnight.</summary>
public sealed class NewDayTests
{
    /// <summary>
    /// Seconds: from 23:59:00 the clock reaches 00:00:15, which leaves the game a moment to react
    /// to the new day.
    /// </summary>
    private const float OverMidnight = 75;

    /// <summary>The achievement for monsters that are beaten today.</summary>
    private const int Kills = 104;

    /// <summary>The goals of the missions "Today", which pay once more when all are claimed, and one of the achievements that start anew each day.</summary>
    [Fact]
    public void What_was_reached_by_midnight_comes_by_mail_and_all_begins_anew()
    {
        const int TodayMission = 1;
        using var game = new HeadlessGame(new HarnessOptions
        {
            Start = new(2026, 6, 10, 23, 59, 0),
            Prepare = static call =>
            {
                call.Missions.Refresh();
                // The largest value meets every goal, whatever its target is.
                MissionRules.GetGoals(TodayMission).ForEach(goal => call.Missions.Raise(goal, long.MaxValue));
                call.Achievements.Raise(Kills, 1000);
            },
        });
        game.Wait(OverMidnight);

        var mails = game.OnServer(static call => call.Account.Mails.All.Select(static mail => ((int)mail._mailBoxId, mail._itemId, mail._count)).ToList());
        // Nothing was claimed before midnight, so the rewards must arrive as mail: one for the
        // missions and one for the achievement.
        Assert.Contains((21, Gems, 130L), mails);
        Assert.Contains((22, SkillEssence, 30L), mails);
        // Rewards sent by mail must not leave the new day's goals marked as claimed.
        Assert.DoesNotContain(MissionRules.GetRows(TodayMission), goal => game.OnServer(call => call.Missions.Progress(goal)!._isReward));
        Assert.False(game.OnServer(static call => call.Achievements.Find(Kills)!.IsReward()));
    }

    [Fact]
    public void A_list_that_is_left_open_shows_the_new_day()
    {
        using var game = new HeadlessGame(new HarnessOptions { Start = new(2026, 6, 10, 23, 59, 0) });
        game.Press("Menu/Shop", "Filter/1/Button");
        // The free gift is taken first, so the Free label seen later can only come from the new
        // day.
        game.Press($"{DailyGift}/Bg_Button");
        Dismiss(game, GiftText);
        game.Wait(OverMidnight);
        Assert.True(game.Shows($"{DailyGift}/BuyBtn/BtnBg/Free"));

        game.CloseAll();
        // The date passes from Thursday 11 June to Friday 12 June while the tower list stays open,
        // and its rows must change with it.
        game.Now = new(2026, 6, 11, 23, 59, 0);
        game.Press("Menu/World", "Filter/Tower/Button");
        Assert.Equal([true, false, true], OpenTowers());
        game.Wait(OverMidnight);
        Assert.Equal([true, true, false], OpenTowers());

        List<bool> OpenTowers() => [.. game.Find("Root/Tower/List").Require<RowList>().Rows.Select(static row => row.Require("OpenLabel").ActiveSelf)];
    }

    [Fact]
    public void After_a_clock_was_turned_back_over_midnight_a_daily_goal_shows_what_the_server_has_counted()
    {
        using var game = new HeadlessGame();
        Count(500);
        game.Wait(OverMidnight);
        game.Now -= TimeSpan.FromDays(1);
        game.Wait(3);
        Count(1);

        // The next monster falls before the game has noticed the day.
        game.Now += TimeSpan.FromDays(1);
        Count(1);
        game.Wait(OverMidnight);

        Assert.Equal(500, game.OnServer(static call => call.Achievements.Find(Kills)!._curValue));
        // The game's own count must equal the server's. The two single kills around the clock
        // changes are in neither number, so it is 500 and not 501 or 502.
        Assert.Equal(500, MissionListManager.Instance.GetAchievement(Kills)!._curValue);

        static void Count(int kills) => MissionProgressManager.Instance.AddMissionProgress(DesignCriteria.Data.TYPE.Monster_Kill, kills);
    }

    [Fact]
    public void Goods_of_the_new_year_stay_until_its_end()
    {
        using var game = new HeadlessGame(new HarnessOptions { Start = new(2026, 12, 31, 23, 59, 0) });
        game.Wait(OverMidnight);
        game.Open<PopupItemInfoNormal>(popup => popup.InitPopupNormal(new Item { _designId = FestivalLantern }));
        // The clock stands at 00:00:15 on 1 January 2027. The year has 365 days, so 364 full days
        // and a part of one remain, and the part is not shown.
        Assert.Equal("This item expires in 364 d", game.Text("Label_Delete"));
    }
}
