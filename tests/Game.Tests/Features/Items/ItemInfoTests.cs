/*
 * Covers three uses of the item window: the countdown of an expiring item, the summoning of a hero
 * from pieces, and the question asked before a fight is left for another stage. The tests set the
 * clock, the purse or the fight first, open the window with InitPopupNormal or InitPopupSummon,
 * and then read what it shows.
 */
namespace Brimoth.Game.Tests;

public sealed class ItemInfoTests
{
    private const int PromotionStage = 10101;
    private const int LeaveQuestionText = 830301;

    /// <summary>
    /// The last row that summons a hero, taken from the table so that the needed count and the hero
    /// follow the data.
    /// </summary>
    private static DesignItem.Data HeroPiece =>
        TableManager.Require<DesignItem>()._data.Last(row => row._useFunctionType == DesignItem.Data.UseFunctionType.Character_Summon);

    /// <summary>
    /// Units are rounded down: 30 h give 1 d, 90 min give 1 h and 10.9 min give 10 min. Below one
    /// minute a text without a number is shown.
    /// </summary>
    [Theory]
    [InlineData(30 * 60, "This item expires in 1 d")]
    [InlineData(90, "This item expires in 1 h")]
    [InlineData(10.9, "This item expires in 10 min")]
    [InlineData(0.9, "This item expires any moment now")]
    public void An_expiring_item_counts_down_in_its_largest_unit(double minutesLeft, string expected)
    {
        using var game = new HeadlessGame();
        var now = Util.GetCurrentTime();
        // The item runs out at the turn of the year. With 90 minutes left, the login lands at
        // 22:30 on the last day of December.
        var newYear = new DateTime(now.Year + 1, 1, 1, 0, 0, 0, now.Kind);
        game.LogInAgain(away: newYear - now - TimeSpan.FromMinutes(minutesLeft));

        game.Open<PopupItemInfoNormal>(popup => popup.InitPopupNormal(new Item { _designId = FestivalLantern }));
        Assert.Equal(expected, game.Text("Label_Delete"));
    }

    [Fact]
    public void Enough_pieces_summon_their_hero_once()
    {
        // One piece more than needed, so that exactly 1 must be left after the summons.
        using var game = new HeadlessGame(SampleAccount.New, call => call.Purse.Set(HeroPiece._id, HeroPiece._useFunctionCondition + 1));
        OpenSummon(game);
        game.Press("UseBtn/Use");

        game.LogInAgain();
        Assert.NotNull(Global.Instance._inventory.FindCharacter(HeroPiece._useFunctionValue));
        Assert.Equal(1, game.Count(HeroPiece._id));
        OpenSummon(game);
        // Once the hero is owned the whole button is gone, unlike with too few pieces, where its
        // NoUse state is shown.
        Assert.False(game.Shows("UseBtn"));
    }

    [Fact]
    public void Too_few_pieces_offer_no_summon()
    {
        using var game = new HeadlessGame(SampleAccount.New, call => call.Purse.Set(HeroPiece._id, HeroPiece._useFunctionCondition - 1));
        OpenSummon(game);
        Assert.Equal((false, true), (game.Shows("UseBtn/Use"), game.Shows("UseBtn/NoUse")));
    }

    /// <summary>As the exit button does.</summary>
    [Theory]
    [InlineData(FirstStage, "StageMove")]
    [InlineData(PromotionStage, "StartBtn/On", "BattleStart")]
    public void Whoever_would_leave_a_fight_for_another_place_is_asked_and_the_fight_counts_as_left(int target, params string[] way)
    {
        using var game = new HeadlessGame();
        game.Change(static call => call.OpenWayTo(BossStage));
        game.LogInAgain();
        game.EnterStage(BossStage);
        game.Fights = true;
        game.Until(() => game.Battle is { IsPlaying: true, _designStage._id: BossStage }, "the fight begins");
        if (target == PromotionStage)
        {
            game.Press("Menu/Character", "Filter/Promotion/Button");
        }
        else
        {
            game.Open<PopupItemInfoNormal>(static popup => popup.InitPopupNormal(new Item { _designId = WolfsTooth }));
        }

        game.Press(way);
        // The fight stands still while the question is open, and closing the question lets the
        // same fight go on.
        Assert.Equal((Texts.Get(LeaveQuestionText), false), (game.Box, game.Battle!.IsPlaying));
        game.Press("Msg_MsgBox_Two/Close");
        Assert.True(game.Battle is { IsPlaying: true, _designStage._id: BossStage });

        // Only the last button is pressed again, because the screen that the earlier ones opened
        // is still there.
        game.Press(way[^1], "Yes");
        game.Until(() => game.Battle?._designStage._id == target, "the other stage is entered");
        game.WaitForMain();
        Assert.True(Assert.Single(game.Network.Sent<FinishBossBattleReq>()).IsLeft);
        Assert.False(game.IsOpen<PopupWorldBossSelect>());
    }

    private static void OpenSummon(HeadlessGame game) =>
        game.Open<PopupItemInfoNormal>(popup => popup.InitPopupSummon(HeroPiece.MakeItem()));
}
