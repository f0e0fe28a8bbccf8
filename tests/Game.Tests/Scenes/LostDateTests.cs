/*
 * Sends a game's clock to a wrong date and back, then checks on the server that goods, mails,
 * packages, league results and the creation date have not suffered. SetClock makes the jump in one
 * of two ways, during play or through a new login, and many tests run both because the game meets
 * the new date on different paths. Expected values are read through OnServer, apart from the
 * offline reward, which is looked for as a popup.
 */
namespace Brimoth.Game.Tests;

/// <summary>A machine whose battery is empty begins in 1970, until somebody or the network sets its clock.</summary>
public sealed class LostDateTests
{
    private const int MonthOfMornings = 5001;

    /// <summary>
    /// Noon leaves room on both sides: the additions of minutes or a few hours used below stay
    /// within the same calendar day.
    /// </summary>
    private static readonly DateTime _today = new(2026, 6, 10, 12, 0, 0);
    private static readonly DateTime _lost = new(1970, 1, 1, 9, 0, 0);

    /// <summary>Seasonal goods, a package, a mail that expires within a week, and the first days of a newcomer.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nothing_ends_when_the_date_is_lost_and_found_again(bool whilePlaying)
    {
        const int townCrier = 3;
        using var game = new HeadlessGame(new HarnessOptions
        {
            Account = SampleAccount.New,
            Start = _today,
            Prepare = static call =>
            {
                call.Purse.Set(FestivalLantern, 20);
                call.Account.Get<GetShopMonthlyAck>()._list.Add(ShopBook.NewPackage(MonthOfMornings, call.Now.Date));
                call.Mail(RedStone, 7, townCrier);
            },
        });

        // The state is checked after each jump, so goods that vanish in 1970 are noticed even if
        // they would be back a day later.
        foreach (var time in new[] { _lost, _today.AddDays(1) })
        {
            SetClock(game, time, whilePlaying);
            // The last value shows that the creation time moves with the clock. Had it stayed in
            // 2026, the difference in 1970 would be far below zero; had it stayed in 1970, the
            // difference after the return would be about 20,600 days.
            Assert.Equal((20, true, true, true), game.OnServer(static call => (
                call.Purse.Count(FestivalLantern),
                !call.Account.Get<GetShopMonthlyAck>()._list.Single().IsEnd(call.Now),
                call.Account.Mails.All.Any(static mail => mail._itemId == RedStone),
                (call.Now - call.User._createTime).Days is 0 or 1)));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_date_that_is_found_again_within_minutes_has_cost_no_day(bool whilePlaying)
    {
        using var game = new HeadlessGame(new HarnessOptions { Account = SampleAccount.New, Start = _today });
        foreach (var time in new[] { _lost, _today.AddMinutes(10) })
        {
            SetClock(game, time, whilePlaying);
        }

        // The clock ends shortly after 12:10 on the starting day, so both dates must be that day
        // again. A shift by the full jump that was rounded to days, or a day counted in 1970,
        // would show here.
        Assert.Equal((_today.Date, _today.Date), game.OnServer(static call => (call.User._createTime.Date, call.Account.Notes._connectMail)));
    }

    /// <summary>It starts in 1970 or in the year in which it was built, and the network brings the date while the player is there.</summary>
    [Theory]
    [InlineData(1970)]
    [InlineData(2019)]
    public void A_machine_that_loses_its_date_each_night_has_the_same_days_as_any_other(int year)
    {
        // The undisturbed run supplies the expected values, so the test holds no reward amounts
        // and stays valid when the tables change.
        Assert.Equal(Play(null), Play(new DateTime(year, 1, 1, 9, 0, 0)));

        static (long Lanterns, long Gems, int Mornings, int Matches, int Seasons) Play(DateTime? start)
        {
            using var game = new HeadlessGame(new HarnessOptions
            {
                Account = SampleAccount.New,
                Start = _today,
                Prepare = static call =>
                {
                    call.Purse.Set(FestivalLantern, 20);
                    call.Account.Get<GetShopMonthlyAck>()._list.Add(ShopBook.NewPackage(MonthOfMornings, call.Now.Date));
                    call.JoinGuild();
                },
            });

            // Twice a day.
            foreach (var hours in new[] { 24, 27, 48, 51 })
            {
                // A machine with a lost date logs in at that date first and gets the right one
                // during play. The undisturbed run logs in at the right time directly, so both
                // score at the same hours.
                if (start is { } lost)
                {
                    SetClock(game, lost, whilePlaying: false);
                }

                SetClock(game, _today.AddHours(hours), whilePlaying: start is not null);
                game.ScoreInLeague(areaId: 2, score: 23_400);
            }

            // A day that is skipped or counted twice changes at least one of these sums, be it
            // gems by mail, package days taken or league dues.
            return game.OnServer(static call => (
                call.Purse.Count(FestivalLantern),
                call.Account.Mails.All.Where(static mail => mail._itemId == Gems).Sum(static mail => mail._count),
                call.Account.Get<GetShopMonthlyAck>()._list.Single()._rewardByDay.Count(static isTaken => isTaken),
                GuildBook.Of(call).Guild._league!._areaDues.Count,
                GuildBook.Of(call).Guild._league!._rankingDues.Count));
        }
    }

    /// <summary>The account may have been made on such a day, and then that is when it was made.</summary>
    [Fact]
    public void An_account_that_is_as_old_as_the_machine_keeps_its_goods_too()
    {
        var built = new DateTime(2019, 1, 1, 9, 0, 0);
        using var game = new HeadlessGame(new HarnessOptions
        {
            Account = SampleAccount.New,
            Start = _today,
            Prepare = call =>
            {
                call.Purse.Set(FestivalLantern, 20);
                // The creation time equals the date the clock falls back to. The account is then
                // not younger than the clock, so a lost date cannot be recognised by comparing
                // those two alone.
                call.User._createTime = built;
            },
        });
        SetClock(game, built, whilePlaying: false);
        SetClock(game, _today.AddDays(1), whilePlaying: false);
        Assert.Equal(20, game.OnServer(static call => call.Purse.Count(FestivalLantern)));
    }

    [Theory]
    [InlineData(1970)]
    [InlineData(2019)]
    public void A_newcomer_keeps_his_first_days_though_his_machine_finds_its_date_only_then(int year)
    {
        using var game = new HeadlessGame(new HarnessOptions { Account = SampleAccount.New, Start = new(year, 1, 1, 9, 0, 0) });
        SetClock(game, _today, whilePlaying: true);
        // The account was made under the wrong date, yet its creation day must become the day on
        // which the clock was set right.
        Assert.Equal(_today.Date, game.OnServer(static call => call.User._createTime.Date));
    }

    /// <summary>Once it is set right, it has lost no date: weeks without a login are weeks away.</summary>
    [Theory]
    [InlineData(2027, 2026)]
    [InlineData(2026, 2040)]
    public void A_clock_that_was_once_ahead_takes_no_later_absence_away(int firstYear, int secondYear)
    {
        using var game = new HeadlessGame(new HarnessOptions { Start = new(firstYear, 6, 10, 12, 0, 0), KeepsNotices = true });
        // One date is ahead in each row: the first login in 2027, or the second in 2040. The clock
        // is right again from 11 June 2026, and the last step, from 12 June to 22 July, is a real
        // absence of 40 days.
        foreach (var time in new[] { new(secondYear, 6, 10, 13, 0, 0), _today.AddDays(1), _today.AddDays(2), _today.AddDays(42) })
        {
            game.CloseAll();
            game.LogInAgain(time - game.Now);
        }

        // This lookup is the test's only check. CloseAll ran before the last login, so the popup
        // must stem from the 40 days.
        game.Popup<PopupOfflineReward>();
    }

    /// <summary>Whoever sets the clock to and fro would else earn hours each time.</summary>
    [Fact]
    public void Time_away_is_paid_only_once_however_often_the_date_is_lost()
    {
        using var game = new HeadlessGame(new HarnessOptions { Start = _today, KeepsNotices = true });
        var isPaid = new List<bool>();
        // The first return from 1970 pays. The second comes only two minutes after the last right
        // time, 12:02 to 12:04, and must not pay for the decades between.
        foreach (var time in new[] { _lost, _today.AddMinutes(2), _lost, _today.AddMinutes(4) })
        {
            game.CloseAll();
            game.LogInAgain(time - game.Now);
            isPaid.Add(game.IsOpen<PopupOfflineReward>());
        }

        Assert.Equal([false, true, false, false], isPaid);
    }

    /// <summary>To count decades of it would take the server many seconds.</summary>
    [Fact]
    public void The_league_goes_on_with_the_day_that_was_being_played()
    {
        using var game = new HeadlessGame(new HarnessOptions
        {
            Start = _lost,
            Prepare = static call =>
            {
                call.JoinGuild();
                call.ScoreInLeague(areaId: 2, score: 23_400);
            },
        });
        game.LogInAgain(_today - game.Now);
        // The score was made in 1970 and must still be in the running league after a login 56
        // years later, so the day was carried over and not closed.
        Assert.True(game.OnServer(static call => new LeagueBook(call).Scores.Exists(score => score._userId == call.User._id)));
    }

    private static void SetClock(HeadlessGame game, DateTime time, bool whilePlaying)
    {
        if (whilePlaying)
        {
            game.Now = time;
            // The running game needs time to notice the new date, so the clock ends 70 seconds
            // past the given time.
            game.Wait(70);
        }
        else
        {
            // LogInAgain takes a span, not a date. It is negative when the clock goes back.
            game.LogInAgain(time - game.Now);
        }
    }
}
