/*
 * Plays the two card tables, the festival board and the labyrinth in a headless game and compares
 * what the screen shows with what was paid and sent. A test starts its own HeadlessGame, often
 * with a purse or a half-played table set in prepare, then opens a screen and presses nodes by
 * their path. Network faults (repeated, lost, late or refused answers) are set up before the press
 * they are meant to hit. Cards gives the client's own data, and Ticked the cells marked on the
 * board.
 */
using static Brimoth.Harness.EventSamples;

namespace Brimoth.Game.Tests;

/// <summary>The pages of the card events and the festival board, and the lists of their rewards.</summary>
public sealed class TableEventWalkTests
{
    /// <summary>
    /// Looked up through Global.Instance on each use, so no manager is kept from one login or one
    /// test to the next.
    /// </summary>
    private static EventCardOpenManager Cards => Global.Instance._eventCardOpenManager;

    [Fact]
    public void A_card_of_each_event_costs_a_key_and_stays_turned()
    {
        using var game = new HeadlessGame();
        var keys = game.Count(CardKey);
        Open(game, OpenCards);
        game.Network.Repeat<WWWEventOpenRandomCard>();
        TurnCards(game, 7);
        Assert.Equal((true, false), (game.Shows("Card7/On"), game.Shows("Card7/Off")));
        game.Press(PickCards, "Start");
        game.Wait(1);
        game.Press("CardPosition/2/On/GetBtn");

        // A new login drops what the screen remembered, so the turned cards seen below have to
        // come from the stored account.
        game.LogInAgain();
        Open(game, OpenCards);
        // The neighbour is checked too: a table that showed all its cards turned would pass on
        // card 7 alone.
        Assert.Equal((true, false), (game.Shows("Card7/On"), game.Shows("Card8/On")));
        game.Press(PickCards);
        Assert.Equal((true, false), (game.Shows("CardPosition/2/On/Complete"), game.Shows("CardPosition/1/On/Complete")));
        // One key for card 7 and one for the card at position 2 make two. The repeated request
        // must not take a third.
        Assert.Equal(keys - 2, game.Count(CardKey));
    }

    /// <summary>
    /// The two rows stand on either side of the threshold: with 4 coins nothing on the fresh board
    /// can be paid, with 5 something can.
    /// </summary>
    [Theory]
    [InlineData(4, false)]
    [InlineData(5, true)]
    public void The_festival_board_is_marked_while_a_prize_can_be_paid(int coins, bool isMarked)
    {
        using var game = new HeadlessGame(prepare: call => call.Purse.Set(FestivalCoin, coins));
        game.Press("EventBtn/Grid/Event");
        Assert.Equal(isMarked, game.Shows($"{Festival}/New"));
    }

    [Fact]
    public void The_main_prize_opens_the_next_page_and_the_last_page_repeats()
    {
        using var game = new HeadlessGame();
        Open(game, OpenCards);
        // Next is pressed while the main prize is still hidden, so neither a question nor a new
        // page may come.
        game.Press("Next");
        Assert.Equal((null, "1 / 2"), (game.Box, game.Text("Label_Page")));

        // The page expected after each round: page 1 leads to 2, page 2 to 3, and page 3 to
        // itself. CheckNext is false again each time because the main prize of the new page is
        // still untaken.
        foreach (var nextPage in new[] { 2, 3, 3 })
        {
            // The main prize is the card with _rewardIdx 1, and its place is looked up in the
            // data. FindIndex counts from 0 but the cards from 1, so index 6 means Card7.
            TurnCards(game, Cards.GetData(1)!._datas.FindIndex(card => card._rewardIdx == 1) + 1);
            game.Press("RewardInfo");
            Assert.Equal("X 0", game.Find("List").Require<RowList>().Rows[0].Require<UILabel>("CountLabel").Text);
            game.Back();
            game.Press("Next", "Yes");
            Assert.Equal((nextPage, false), (Cards.GetData(1)!._page, Cards.CheckNext(1)));
        }

        Assert.True(game.Shows("Label_RepeatPage"));
    }

    [Fact]
    public void Without_a_key_no_card_is_turned()
    {
        using var game = new HeadlessGame(prepare: call => call.Purse.Set(CardKey, 0));
        Open(game, OpenCards);
        game.Press("Card1/Off");

        Assert.NotNull(game.Box);
        // Requests with slot 0 are let through, because only a slot above 0 turns a card. The test
        // therefore doesn't demand that nothing of this type was sent.
        Assert.DoesNotContain(game.Network.Sent<EventOpenRandomCardReq>(), req => req._slot > 0);
    }

    [Fact]
    public void A_page_whose_cards_are_asked_for_too_soon_after_others_comes_all_the_same()
    {
        using var game = new HeadlessGame();
        Open(game, PickCards);
        // Registers a request of the same type by hand, so that the table's own request, sent by
        // the tap right after it, falls within the span that the check guards.
        CheckRequestSpanTime.Check(WebConnector.Add<WWWEventOpenRandomCard>());
        game.Tap(OpenCards);
        game.Wait(2);
        Assert.True(game.Shows("Card1/Off"));
    }

    /// <summary>Another answer has ended the wait that keeps the player from leaving.</summary>
    [Theory]
    [InlineData(OpenCards, "Card15/Off", PickCards)]
    [InlineData(PickCards, "CardPosition/2/On/GetBtn", OpenCards)]
    public void A_card_whose_answer_comes_late_is_turned_on_no_other_table(string table, string card, string other)
    {
        using var game = new HeadlessGame();
        Open(game, OpenCards);
        // The hand is dealt in both rows, since position 2 has a GetBtn only once its card lies
        // face up. The last press then returns to the table under test.
        game.Press(PickCards, "Start", table);
        // Sets the timeline: the storage answer comes at 0.5 seconds and the card's at 2. After
        // the wait of 1 second the first is in and the second still out, which is the moment when
        // the player changes the table.
        game.Network.Delay<WWWGetLastStorage>(seconds: 0.5f);
        game.Network.Delay<WWWEventOpenRandomCard>(seconds: 2);
        WebConnector.Add<WWWGetLastStorage>().Req();
        game.Tap(card);
        game.Wait(1);

        game.Press(other);

        // Each row needs one half of this. A late slot 2 of the hand would turn Card2 on the open
        // table, and a late slot 15 would leave a Complete mark in the hand.
        Assert.False(game.Shows("Card2/On") || game.Shows("On/Complete"));
        game.Press(table);
        Assert.True(game.Shows("Card15/On") || game.Shows("CardPosition/2/On/Complete"));
    }

    /// <summary>That page may still be loading.</summary>
    [Theory]
    [InlineData(OpenCards, "Card15/Off", PickCards)]
    [InlineData(PickCards, "CardPosition/2/On/GetBtn", OpenCards)]
    public void A_card_that_is_refused_late_leaves_the_player_on_the_page_that_he_has_chosen(string table, string card, string other)
    {
        using var game = new HeadlessGame();
        Open(game, table);
        // Only the hand has to be dealt first; the cards of the other table can be pressed as soon
        // as it is open.
        if (table == PickCards)
        {
            game.Press("Start");
            game.Wait(1);
        }

        game.Network.Delay<WWWGetLastStorage>(seconds: 0.5f);
        game.Network.Delay<WWWGetStorage>(seconds: 2);
        game.Network.Refuse<WWWEventOpenRandomCard>(WWWData.STATE.STATE_NOT_SYNC);
        WebConnector.Add<WWWGetLastStorage>().Req();
        WebConnector.Add<WWWGetStorage>().Req();
        game.Tap(card);
        game.Wait(1);
        // The other table is tapped before the refusal is awaited, so the box finds the player
        // already on his way there. Closing it must not lead him back.
        game.Tap(other);
        game.Until(() => game.Box is not null, "the refusal");
        game.Back();
        game.Wait(1);
        Assert.True(game.Shows($"{other}/On"));
    }

    [Fact]
    public void Once_all_rare_cards_are_taken_they_come_again()
    {
        // A hand whose only card is already taken, with the first three limits used up at 0 and
        // the fourth far below it. As no card is left to lose, Next deals again without asking for
        // a Yes.
        using var game = new HeadlessGame(prepare: call => call.Account.Get<GameServer.EventOpenRandomCard.Cards>()._list.Add(new()
        {
            _id = 2,
            _page = 1,
            _itemLimitCounts = [0, 0, 0, -9],
            _datas = [new() { _rewardIdx = 4, _isReward = true }],
        }));
        Open(game, PickCards);
        game.Press("Next");
        // The used-up limits return as 1, 5 and 5, while the fourth rises from -9 only to 0.
        Assert.Equal([1, 5, 5, 0], Cards.GetData(2)!._itemLimitCounts);
    }

    [Fact]
    public void A_press_on_a_card_that_lies_face_down_deals_the_hand()
    {
        using var game = new HeadlessGame();
        Open(game, PickCards);
        // Start is not pressed in this test, so the GetBtn that appears at position 5 can only
        // come from this press.
        game.Press("CardPosition/5/Off");
        game.Wait(1);
        Assert.True(game.Shows("CardPosition/5/On/GetBtn"));
    }

    [Fact]
    public void A_new_hand_costs_gems_until_every_card_is_taken()
    {
        using var game = new HeadlessGame();
        var gems = game.Count(Gems);
        Open(game, PickCards);
        game.Press("Start");
        game.Wait(1);
        // Hits only the first change of the hand; the same two presses succeed further down.
        game.Network.Refuse<WWWEventOpenRandomCard>();
        game.Press("Next", "Yes");
        game.Back();
        // The flag must be down again after the refusal, before the change is tried a second time.
        Assert.False(Cards._isChangeCardSelect);

        game.Press("Next", "Yes");
        game.Wait(1);
        for (var slot = 1; slot <= 6; slot++)
        {
            game.Press($"CardPosition/{slot}/On/GetBtn");
            game.Wait(0.5f);
        }

        // No Yes is needed now, because all six cards are taken.
        game.Press("Next");
        game.Wait(1);
        // Of the three changes only the second is paid: the first was refused, and the third is
        // free after the sixth card. The gems therefore fall by 50 and not by 100.
        Assert.Equal((gems - 50, true), (game.Count(Gems), game.Shows("CardPosition/6/On/GetBtn")));
    }

    [Fact]
    public void A_cell_two_links_away_pays_and_ticks_the_whole_path()
    {
        using var game = new HeadlessGame();
        var coins = game.Count(FestivalCoin);
        Open(game, Festival);
        game.Press(Cell(game, 3));
        Assert.Equal("Skill essence\nand 2 more", game.Text("BoardDetailInfo/Label"));
        // The claim reaches the server but its answer is lost. The 30 coins checked after the new
        // login show that the path was paid exactly once.
        game.Network.LoseAnswer<WWWEventRewardFestivalBoard>();
        Claim(game, "BoardDetailInfo/GetBtn");
        Assert.True(game.Shows("StaticLabel"));

        game.LogInAgain();
        Open(game, Festival);
        Assert.Equal(["Cell1", "Cell2", "Cell3"], Ticked(game));
        // Cells 1 to 3 together cost 30 coins. The reset stays hidden because the board is not
        // full.
        Assert.Equal((coins - 30, false), (game.Count(FestivalCoin), game.Shows("ResetButton")));
    }

    [Fact]
    public void The_board_begins_with_a_prize_that_can_be_paid()
    {
        const int lastClaimed = 10, sidePrice = 20;
        using var game = new HeadlessGame(prepare: call =>
        {
            // The order matters: the whole board is claimed first, then the cells above 10 are
            // taken out again. The purse holds just the 20 coins for one side prize.
            ClaimBoard(call);
            FestivalBoards.Claimed(call).RemoveAll(static cell => cell._designId > lastClaimed);
            call.Purse.Set(FestivalCoin, sidePrice);
        });
        Open(game, Festival);
        // No cell is chosen beforehand, so the claim works only if the board has opened on the
        // cell that 20 coins can pay.
        Claim(game, "BoardDetailInfo/GetBtn");

        Assert.Equal(0, game.Count(FestivalCoin));
    }

    [Fact]
    public void A_board_that_the_server_has_closed_is_not_asked_for_without_end()
    {
        const int tries = 5;
        using var game = new HeadlessGame();
        Global.Instance._eventFestivalBoardManager.Init();
        // More refusals are queued than one opening should use up. A client that kept asking would
        // meet the next one and show a second box within the 2 seconds below.
        for (var i = 0; i < tries; i++)
        {
            game.Network.Refuse<WWWEventGetFestivalBoard>(WWWData.STATE.STATE_NOT_SYNC);
        }

        game.Press("EventBtn/Grid/Event", Festival);
        Assert.Equal(Texts.Get(Texts.EventOver), game.Box);
        game.Back();
        game.Wait(2);
        Assert.Equal((null, true), (game.Box, game.Shows($"{Login}/On")));
    }

    [Fact]
    public void A_full_board_starts_again()
    {
        using var game = new HeadlessGame(prepare: ClaimBoard);
        Open(game, Festival);
        game.Press("ResetButton", "Yes");
        // Gives the page change time to finish, as PageChange must be hidden again below.
        game.Wait(1.5f);

        Assert.Empty(Ticked(game));
        Assert.Equal(("0% claimed", false), (game.Text("RateLabel"), game.Shows("PageChange")));
    }

    [Fact]
    public void A_labyrinth_opens_cell_by_cell_and_lists_the_floors_to_come()
    {
        using var game = new HeadlessGame();
        var labyrinths = Global.Instance._eventLabyrinthManager;
        var run = labyrinths.MakeEmptyData(1);
        var (x, y) = (run._designLabyrinthStage.startPosition[0], run._designLabyrinthStage.startPosition[1]);
        // From the start only the next cell can be entered; the one behind it is still two steps
        // away.
        Assert.Equal((true, false, false), (run.IsMove(x + 1, y), run.IsMove(x + 2, y), run.IsOpen(x + 15, y - 1)));

        var step = EventLabyrinthData.GetPositionIdx(x + 1, y);
        // The run is not fetched again afterwards, so SetData has to reach the object that
        // MakeEmptyData returned. The reward entry 1,2 takes two off the limit at index 0.
        labyrinths.SetData(new EventLabyrinthData { _designId = 1, _stageId = 1, _stageCount = 1, _pastRoad = $"{step},", _rewards = "1,2|" });
        Assert.Equal((true, step), (run.IsMove(x + 2, y), labyrinths.GetLastPosition(1)));
        Assert.Equal(run._designLabyrinthStage.rewardItemLimitCount[0] - 2, run.GetRewardLimitCount(0));

        game.Open<PopupEvent_LabyrinthRewardList>(popup => popup.InitPopup(run));
        Assert.False(game.Shows("PageSelect/Left"));
        // The list begins at floor 1, where there is no way to the left. Two steps right and one
        // left end at 1 + 2 - 1 = 2.
        game.Press("PageSelect/Right", "PageSelect/Right", "PageSelect/Left");
        Assert.Equal("Floor 2", game.Text("PageSelect/Label"));
    }

    [Fact]
    public void The_list_of_a_card_event_counts_what_is_left_on_each_page()
    {
        using var game = new HeadlessGame();
        Open(game, OpenCards);
        TurnCards(game, Cards.GetData(1)!._datas.FindIndex(card => card._rewardIdx == 1) + 1);
        game.Press("Next", "Yes", "RewardInfo");
        Assert.Equal(("X 1", false), (MainCount(), game.Shows("Event_CardOpenRewardList/Complete")));

        game.Press("PageSelect/Left");

        // The page left behind shows a dash and the Complete mark, whereas a main prize just taken
        // on the current page reads X 0.
        Assert.Equal(("-", true), (MainCount(), game.Shows("Event_CardOpenRewardList/Complete")));

        string MainCount() => game.Find("List").Require<RowList>().Rows[0].Require<UILabel>("CountLabel").Text;
    }

    /// <summary>
    /// The query is lazy and reads the ticks only when the assertion walks through it, so call it
    /// after the board has settled.
    /// </summary>
    private static IEnumerable<string> Ticked(HeadlessGame game) => game.Find("Prefab_FestivalBoard").AllBelow<FestivalBoardCard>()
        .Where(cell => cell.Node.RequireBelow("Check").ActiveSelf).Select(cell => cell.Node.Name);
}
