/*
 * Checks the rerolling of a legend's random options by hand and by the automatic mode, together
 * with the prices, the questions and the chances shown. Open puts a legend with given options on
 * the server and opens the popup, Roll makes one roll by hand, and StartLongAuto with AwaitStop or
 * Interrupt covers the automatic mode. Rolls appear on the client first and go to the server in
 * batches, so most of the risk lies in the two drifting apart. AssertStored guards against that by
 * killing the game and comparing the options after a new login.
 */
using eType = Brimoth.RandomOption.eType;

namespace Brimoth.Game.Tests;

public sealed class RerollTests
{
    /// <summary>
    /// The last digit of an option id is its grade, so 101 is an attack of grade 1 and 105 one of
    /// grade 5.
    /// </summary>
    private const int FairAttack = 101;
    private const int OutrageousAttack = 105;
    private const int AllLockedText = 46167;
    private const int RiskText = 46168;
    private const int ChooseFirstText = 46169;
    private const int AlreadyHereText = 46170;

    private static int LegendId => Call.Table<DesignLegend>()._data[0]._id;

    /// <summary>
    /// A legend without options has no list, which counts as empty here.
    /// </summary>
    private static List<RandomOption> Options => RandomOptionManager.Instance.GetList(eType.Legend, LegendId) ?? [];

    [Fact]
    public void A_roll_fills_the_open_slots_and_a_locked_one_is_kept_for_a_higher_price()
    {
        using var game = Open(call => call.SetLegendOptions(LegendId, fame: 2));
        var stones = game.Count(RedStone);

        game.Press("RandomOptionBtn", "0/On/Lock");
        var kept = Options[0]._designId;
        // The answer to the second roll is lost, yet it must be paid once and its outcome kept.
        game.Network.LoseAnswer<WWWBuyRandomOption>();
        Roll(game);

        // The roll without a lock costs 2 stones and the one with a lock 8.
        Assert.Equal((2, kept, stones - 2 - 8), (Options.Count, Options[0]._designId, game.Count(RedStone)));
        AssertStored(game);
    }

    [Fact]
    public void Presses_that_roll_nothing_leave_the_seed_alone()
    {
        using var game = Open(call => call.SetLegendOptions(LegendId, fame: 1, OutrageousAttack));

        // The first roll is refused because the only slot is locked. After unlocking, the second
        // stops at the question about the rare option, which Back declines.
        game.Press("0/On/Lock", "RandomOptionBtn", "0/On/Lock", "RandomOptionBtn");
        Assert.Equal((Texts.Get(AllLockedText), Texts.Get(RiskText)), (game.Toasts.Single(), game.Box));
        game.Back();
        Assert.Equal(OutrageousAttack, Options[0]._designId);

        // Client and server must draw the same numbers. Had a refused press used one up, the
        // options shown would differ from the stored ones within these rolls.
        for (var i = 0; i < 5; i++)
        {
            Roll(game);
            Assert.Equal(Stored(game), Shown());
        }
    }

    [Fact]
    public void Auto_stops_at_the_first_wanted_option_and_sends_one_batch()
    {
        using var game = Open();
        var stones = game.Count(RedStone);

        game.Press("AutoSettingBtn", "AutoStartBtn");
        Assert.Equal([Texts.Get(ChooseFirstText)], game.Toasts);
        game.Press("104", "AutoStartBtn");
        AwaitStop(game);

        // Choosing 104 sets a lowest grade of 4, so 105 and 106 are hits as well.
        Assert.Contains(Options, option => option._designId is >= 104 and <= 106);
        // Single also proves that all rolls went in one request. Each costs 2 stones, since
        // nothing is locked.
        Assert.Equal(stones - (2 * game.Network.Sent<BuyRandomOptionReq>().Single()._count), game.Count(RedStone));
        AssertStored(game);
    }

    [Fact]
    public void Auto_locks_each_hit_until_all_slots_are_locked()
    {
        using var game = Open();

        // Answers come late, so the locks and rolls made meanwhile must still end up on the server
        // as shown.
        game.Network.Delay<WWWBuyRandomOption>(seconds: 2);
        game.Press("AutoSettingBtn", "SelectAll", "AutoAll");
        Assert.Equal("up to 18", game.Text("HighestPrice"));
        game.Press("AutoStartBtn");
        AwaitStop(game);

        Assert.Equal(3, Options.Count);
        Assert.All(Options, option => Assert.True(option is { _isLock: true } && option.GetDesignRandomOptionMagic()!.magicGrade >= 4));
        AssertStored(game);
    }

    [Fact]
    public void Auto_that_has_locked_all_slots_ends_without_a_question()
    {
        // All three options are hits from the start, so auto only has to lock them. No roll
        // threatens them, hence no question.
        using var game = Open(call => call.SetLegendOptions(LegendId, fame: 3, OutrageousAttack, OutrageousAttack, OutrageousAttack));

        game.Press("AutoSettingBtn", "SelectAll", "AutoAll", "AutoStartBtn");
        game.Wait(1);

        Assert.All(Options, option => Assert.True(option._isLock));
        Assert.Equal((null, false), (game.Box, game.Shows("AutoIng")));
    }

    [Fact]
    public void Auto_keeps_what_it_looks_for_and_asks_before_it_destroys_a_rare_option()
    {
        using var game = Open(call => call.SetLegendOptions(LegendId, fame: 1, OutrageousAttack));
        // An option of the wanted stat and grade is already there, so auto does not start at all.
        game.Press("AutoSettingBtn", "GradeSetting/5/Button", "105", "AutoStartBtn");
        Assert.Equal([Texts.Get(AlreadyHereText)], game.Toasts);
        game.Press("RandomOptionAutoSetting/Close");

        StartLongAuto(game);
        Assert.Equal(Texts.Get(RiskText), game.Box);
        game.Press("Msg_MsgBox_Two/Close");
        // Declining the question keeps the option and ends auto.
        Assert.Equal((OutrageousAttack, false), (Options[0]._designId, game.Shows("AutoIng")));

        StartLongAuto(game);
        game.Press("Yes");
        game.Wait(1);
        game.CloseAll();
        Assert.True(game.Network.Sent<BuyRandomOptionReq>().Sum(req => req._count) > 0);
    }

    [Fact]
    public void Auto_that_cannot_be_paid_says_so()
    {
        using var game = Open(call =>
        {
            call.SetLegendOptions(LegendId, fame: 1);
            // A roll costs 2 stones, so a single one is too little.
            call.Purse.Set(RedStone, 1);
        });
        StartLongAuto(game);
        Assert.Equal([Texts.Get(Texts.NotEnough)], game.Toasts);
        Assert.True(game.IsOpen<PopupRandomOptionAutoSetting>());
    }

    [Theory]
    [InlineData("AutoClose")]
    [InlineData("RandomOption/Close")]
    [InlineData("1/On/Lock")]
    [InlineData("all popups close")]
    [InlineData("the scene changes")]
    [InlineData("the game quits")]
    public void Rolls_are_stored_however_auto_is_interrupted(string interruption)
    {
        using var game = Open();
        var stones = game.Count(RedStone);
        StartLongAuto(game);
        game.Wait(1);
        // A roll may have brought a rare option by now, and auto would stand still at the question
        // until it is answered.
        Agree(game);

        Interrupt(game, interruption);

        // At 2 stones each, this proves that at least three rolls were made before the
        // interruption. Without it the test could pass with nothing to store.
        Assert.True(game.Count(RedStone) <= stones - 6);
        AssertStored(game);
    }

    [Fact]
    public void Auto_ends_with_the_stones()
    {
        using var game = Open(call =>
        {
            call.SetLegendOptions(LegendId, fame: 1);
            // Three rolls use 6 of the 7 stones, and the 1 left over does not pay for a fourth.
            call.Purse.Set(RedStone, 7);
        });

        StartLongAuto(game);
        AwaitStop(game);

        Assert.Equal(1, game.Count(RedStone));
        AssertStored(game);
    }

    [Fact]
    public void More_rolls_than_the_server_takes_at_once_go_in_two_batches()
    {
        using var game = Open();
        var roller = new RandomOptionRoller(eType.Legend, LegendId, fame: 3);

        // The bound is inclusive, so this makes one roll more than a batch holds.
        for (var i = 0; i <= BuyRandomOptionReq.MostRolls; i++)
        {
            roller.Roll();
        }

        // The task is not awaited; Settle gives both batches time to go out.
        roller.RequestAsync();
        game.Settle();
        Assert.Equal([BuyRandomOptionReq.MostRolls, 1], game.Network.Sent<BuyRandomOptionReq>().Select(req => req._count));
        AssertStored(game);
    }

    [Fact]
    public void The_choice_is_remembered_only_on_request_and_another_grade_begins_empty()
    {
        using var game = Open();
        game.Press("AutoSettingBtn", "GradeSetting/6/Button", "116", "Close", "AutoSettingBtn");
        // 114 is on show because the popup begins at grade 4. The choice of 116 was closed without
        // saving and is gone.
        Assert.True(game.Shows("114/Off"));

        game.Press("GradeSetting/6/Button", "116", "SettingSave", "Close", "AutoSettingBtn");
        Assert.Equal((true, false), (game.Shows("116/On"), game.Shows("106/On")));
        game.Press("GradeSetting/5/Button");
        Assert.True(game.Shows("115/Off"));
    }

    [Fact]
    public void The_chances_of_the_grades_add_up_and_each_stat_lists_its_values()
    {
        using var game = Open();
        game.Press("InfoButton");
        var popup = game.Popup<PopupRandomOptionProbability>().Node;

        var percents = Lines("GradeProbability").Select(line => double.Parse(line.TrimEnd('%', ' '))).ToList();
        // The shown percentages are rounded, so the sum is compared without decimals.
        Assert.Equal(100, percents.Sum(), precision: 0);
        Assert.Equal(percents.OrderDescending(), percents);
        // Each row parts its values by slashes, one for each grade. Distinct leaves one number
        // only if all rows agree.
        Assert.Equal([percents.Count], Lines("OptionProbability").Select(line => line.Split(" / ").Length).Distinct());

        IEnumerable<string> Lines(string list) =>
            popup.Require<RowList>(list).Rows.Select(row => row.Require<UILabel>("ProbabilityLabel").Text);
    }

    private static HeadlessGame Open(Action<Call>? prepare = null)
    {
        // By default one of the three slots holds an option of the lowest grade, so the first roll
        // raises no question.
        var game = new HeadlessGame(prepare: prepare ?? (call => call.SetLegendOptions(LegendId, fame: 3, FairAttack)));
        game.Open<PopupRandomOption>(popup => popup.InitPopup(eType.Legend, LegendId));
        return game;
    }

    private static void Roll(HeadlessGame game)
    {
        // Whether the question comes depends on what the last roll brought, so it is answered only
        // if it is there.
        game.Press("RandomOptionBtn");
        if (game.Box is not null)
        {
            game.Press("Yes");
        }
    }

    /// <summary>One stat of the rarest grade.</summary>
    private static void StartLongAuto(HeadlessGame game) => game.Press("AutoSettingBtn", "GradeSetting/6/Button", "126", "AutoStartBtn");

    private static void AwaitStop(HeadlessGame game)
    {
        // The condition also acts: each time it is asked it answers open questions, since auto
        // would otherwise never end.
        game.Until(
            () =>
            {
                Agree(game);
                return !game.Shows("AutoIng");
            },
            "the end of auto",
            seconds: 120);
        game.Settle();
    }

    /// <summary>The player gives up whatever the next rolls may destroy.</summary>
    private static void Agree(HeadlessGame game)
    {
        while (game.Box is not null)
        {
            game.Tap("Yes");
            // The closing box needs a moment to go, or the loop would tap on it again.
            game.Step(2);
        }
    }

    private static void Interrupt(HeadlessGame game, string how)
    {
        switch (how)
        {
            case "all popups close":
                game.CloseAll();
                break;
            case "the scene changes":
                game.EnterStage(2);
                break;
            case "the game quits":
                game.LogInAgain();
                break;
            // These interruptions are buttons. They must end auto but leave the reroll popup open,
            // which is then closed here.
            default:
                game.Press(how);
                game.Wait(1);
                Assert.True(game.IsOpen<PopupRandomOption>());
                game.CloseAll();
                break;
        }

        game.Settle();
    }

    private static void AssertStored(HeadlessGame game)
    {
        var shown = Shown();
        // The game is killed, so it gets no chance to send what is still pending.
        game.LogInAgain(isKilled: true);
        Assert.Equal(shown, Shown());
    }

    private static List<(int, bool)> Shown() => Options.ConvertAll(Describe);

    private static List<(int, bool)> Stored(HeadlessGame game) =>
        game.OnServer(call => call.Account.Get<GetRandomOptionAck>()._randomOptions).ConvertAll(Describe);

    /// <summary>
    /// Client and server hold separate objects, so they are compared by id and lock alone.
    /// </summary>
    private static (int, bool) Describe(RandomOption option) => (option._designId, option._isLock);
}
