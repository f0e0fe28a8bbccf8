/*
 * Plays the soul stone board: stones are dragged together, moved, deleted on the whirl, summoned
 * by button or left to auto. The Open helper puts stones of the given grades into the account and
 * opens the tab, where they are named 9001, 9002 and so on in that order. Grades reads the stones
 * from the manager, while Board reads the cards on screen, so a test can compare either side
 * before and after a new login. Delayed or refused requests show what the board does while an
 * answer is missing.
 */
using System.Numerics;
using Filter = Brimoth.PopupCollection.Filter;

namespace Brimoth.Game.Tests;

public sealed class SoulStoneScreenTests
{
    private const int CountText = 22801;

    /// <summary>
    /// Looked up at each use, so no test holds on to a manager from before a login.
    /// </summary>
    private static SoulStoneManager Stones => SoulStoneManager.Instance;

    [Fact]
    public void Equal_stones_merge_and_all_stay_where_they_were_dropped()
    {
        using var game = Open(1, 1, 3, 5, 5);
        // Read before the drag, because the merged stone keeps the name 9001 but takes the place
        // of 9002.
        var place = game.Find("Stones/9002").Position;

        game.DragOnto(game.Find("Stones/9001"), game.Find("Stones/9002"));
        // Grade 5 is the last, so these two do not merge and both remain in the list.
        game.DragOnto(game.Find("Stones/9004"), game.Find("Stones/9005"));
        game.Drag("Stones/9003", new(30, -200));
        Assert.Equal([2, 3, 5, 5], Grades());
        Assert.InRange((game.Find("Stones/9001").Position - place).Length(), 0, 2);
        game.Press("Buy1Button");
        // Four stones are left after the merge and the summon adds five, hence 9.
        Assert.Equal(Texts.Format(CountText, 9, 21), game.Text("CountLabel"));

        var board = Board(game);
        game.Press("Collection/Close");
        game.LogInAgain();
        CollectionSamples.Open(game, Filter.SoulStone);
        Assert.Equal(board, Board(game));
    }

    [Fact]
    public void A_stone_stays_where_it_was_dropped_though_the_window_closes_over_the_board()
    {
        using var game = Open(3);
        game.Drag("Stones/9001", new(60, -150));
        var board = Board(game);
        // Collection/Close is not pressed first, unlike in the test above, so the drop must be
        // kept without it.
        game.LogInAgain();
        CollectionSamples.Open(game, Filter.SoulStone);
        Assert.Equal(board, Board(game));
    }

    [Fact]
    public void Two_hasty_merges_both_count_where_the_stones_were_dropped()
    {
        using var game = Open(1, 1, 2, 2);
        Vector3[] places = [game.Find("Stones/9002").Position, game.Find("Stones/9004").Position];
        // The delay keeps the first merge unanswered while the second is dragged. Settle comes
        // only after both drags.
        game.Network.Delay<WWWMergeSoulStone>(seconds: 2);
        game.Driver.Drag(game.Find("Stones/9001"), Way(game, 9001, 9002));
        game.Driver.Drag(game.Find("Stones/9003"), Way(game, 9003, 9004));
        game.Settle();
        Assert.Equal([2, 3], Grades());
        Assert.InRange((game.Find("Stones/9001").Position - places[0]).Length(), 0, 2);
        Assert.InRange((game.Find("Stones/9003").Position - places[1]).Length(), 0, 2);

        // A drag takes an offset, not a target, so this gives the way from one stone to the other.
        static Vector2 Way(HeadlessGame game, int from, int to) =>
            (game.Find($"Stones/{to}").Position - game.Find($"Stones/{from}").Position).AsVector2();
    }

    [Theory]
    [InlineData("Cancel", 1)]
    [InlineData("Yes", 0)]
    public void A_stone_on_the_whirl_is_deleted_or_goes_back(string answer, int left)
    {
        using var game = Open(2);
        var board = Board(game);

        game.DragOnto(game.Find("Stones/9001"), game.Find("Area/Delete"));
        game.Press(answer, "Collection/Close");

        game.LogInAgain();
        CollectionSamples.Open(game, Filter.SoulStone);
        // Cancel expects the one stone at its old place, and Yes expects an empty board.
        Assert.Equal(board.Take(left), Board(game));
    }

    [Fact]
    public void Auto_merges_and_summons_until_the_board_is_full_of_stones_without_an_equal()
    {
        // The sixteen stones of grade 5 cannot merge and only take up room, so auto has few places
        // left to work with.
        using var game = Open([.. Enumerable.Repeat(5, 16), 1, 1, 1]);

        game.Tap("GachaRoot/Auto");
        // Both conditions are needed: if auto stopped while a summon was still possible, the wait
        // would run into its limit of 120.
        game.Until(() => game.Shows("GachaRoot/Auto/Off") && !Stones.CheckGacha(), "auto has ended", 120);

        Assert.Empty(Stones.GetMergePairs());
        // A card left behind by a merged stone would make the board longer than the list.
        Assert.Equal(Stones.GetList().Count, Board(game).Count);
        game.Press("Buy1Button");
        Assert.Contains(Texts.Get(Texts.SoulStonesFull), game.Toasts);
    }

    [Fact]
    public void A_stone_that_was_merged_while_the_player_was_asked_is_not_deleted()
    {
        using var game = Open(1, 1, 2);
        // Taken before auto merges the two stones of grade 1, so the question is opened with data
        // that is out of date by the time it is answered.
        var shown = Stones.GetData(9001)!;
        game.Network.Delay<WWWMergeSoulStone>(seconds: 0.5f);
        game.Tap("GachaRoot/Auto");

        game.Open<PopupCollection_SoulStone_DeleteConfirm>(popup => popup.InitPopup(shown));
        game.Wait(3);
        // The two stones of grade 2 are a pair as well, so this also shows that auto did not go on
        // while the question was open.
        Assert.Equal([2, 2], Grades());
        game.Tap("Yes");
        game.Until(() => !game.IsOpen<PopupCollection_SoulStone_DeleteConfirm>());

        Assert.Equal(0, game.Network.Count<WWWDeleteSoulStone>());
    }

    [Theory]
    [InlineData("Msg_MsgBox_Two/Close", false)]
    [InlineData("Yes", true)]
    public void Auto_asks_before_its_first_gem(string answer, bool goesOn)
    {
        // The single ticket pays for the first summon, and the question must come before the next
        // one takes gems.
        using var game = new HeadlessGame(prepare: call => call.Purse.Set(SoulStoneTicket, 1));
        CollectionSamples.Open(game, Filter.SoulStone);
        var gems = game.Count(Gems);

        game.Tap("GachaRoot/Auto");
        game.Until(() => game.Box is not null, "auto asks");
        Assert.Equal((gems, 0), (game.Count(Gems), game.Count(SoulStoneTicket)));
        game.Tap(answer);
        game.Wait(3);

        Assert.Equal((goesOn, goesOn), (game.Count(Gems) < gems, game.Shows("GachaRoot/Auto/On")));
    }

    [Fact]
    public void Auto_doesnt_ask_for_gems_that_are_lacking()
    {
        using var game = new HeadlessGame(prepare: static call =>
        {
            call.Purse.Set(SoulStoneTicket, 0);
            // With no ticket and too few gems for a summon, auto has to end without a box.
            call.SetGems(59);
        });
        CollectionSamples.Open(game, Filter.SoulStone);

        game.Press("GachaRoot/Auto");

        Assert.Equal((null, true), (game.Box, game.Shows("GachaRoot/Auto/Off")));
    }

    /// <summary>No screen opens over the button.</summary>
    [Fact]
    public void A_double_press_summons_once_and_the_button_says_how_many()
    {
        using var game = new HeadlessGame(prepare: static call => call.Purse.Set(SoulStoneTicket, 0));
        CollectionSamples.Open(game, Filter.SoulStone);
        Assert.Equal("Summon x5", game.Text("Buy1Button"));

        game.Tap("Buy1Button");
        game.Wait(0.2f);
        game.Tap("Buy1Button");
        game.Settle();
        Assert.Equal(1, game.Network.Count<WWWGachaCharacter>());

        // The double press gave five stones. After this pause the button must work again and bring
        // them to ten.
        game.Wait(0.5f);
        game.Press("Buy1Button");
        Assert.Equal(10, Stones.GetList().Count);
    }

    [Fact]
    public void A_refused_merge_ends_auto()
    {
        using var game = Open(1, 1);
        game.Network.Refuse<WWWMergeSoulStone>();

        game.Press("GachaRoot/Auto");
        game.Wait(2);

        // A count of 1 shows that auto does not try the refused merge again, though the pair is
        // still there.
        Assert.Equal((true, 1), (game.Shows("GachaRoot/Auto/Off"), game.Network.Count<WWWMergeSoulStone>()));
    }

    [Fact]
    public void The_first_stone_of_the_last_grade_announces_more_room()
    {
        // Two stones of grade 4 make the first of grade 5, which adds one place to the room read
        // below.
        using var game = Open(4, 4);
        var room = Stones.GetMaxCount();

        game.Tap("GachaRoot/Auto");

        game.Popup<PopupCollection_SoulStone_CountUpNotice>();
        Assert.EndsWith($"/ {room + 1}", game.Text("CountLabel"));
    }

    /// <summary>
    /// The caller owns the returned game and has to dispose of it.
    /// </summary>
    private static HeadlessGame Open(params int[] grades)
    {
        var game = new HeadlessGame(prepare: call => call.SetSoulStones(grades));
        CollectionSamples.Open(game, Filter.SoulStone);
        return game;
    }

    /// <summary>
    /// Design id 3002 is grade 2. Sorting makes the result independent of the order in the manager.
    /// </summary>
    private static IEnumerable<int> Grades() => Stones.GetList().Values.Select(stone => stone._designId - 3000).Order();

    /// <summary>
    /// Positions are cut to whole numbers and the cards sorted by name, so neither fractions nor
    /// the order of the nodes matter in a comparison.
    /// </summary>
    private static List<(string, int, int)> Board(HeadlessGame game) =>
        [.. game.Find("Area/Stones").Children.Select(card => (card.Name, (int)card.Position.X, (int)card.Position.Y)).Order()];
}
