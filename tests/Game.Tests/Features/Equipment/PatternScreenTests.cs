/*
 * Drives the pattern page of the equipment screen in a headless game and checks wearing, sorting,
 * named sets, merging and levelling. Open starts a game with the patterns in Owned, presses its
 * way to the page and goes on through the presses a test adds. Listed then reads the cards of the
 * topmost popup in their order. Indexes in the expectations count Owned from 1, except where a
 * test brings its own patterns. Tests that must show that something was stored log in again before
 * they look.
 */
namespace Brimoth.Game.Tests;

public sealed class PatternScreenTests
{
    private const int HighestGradeText = 20643;
    private const string Card = "List/ScrollView/Grid/";

    /// <summary>By index from 1. An id reads shape, motif, grade.</summary>
    private static readonly (int DesignId, int Level)[] Owned = [(201, 5), (211, 3), (201, 1), (211, 1), (103, 2), (302, 9)];

    private static PatternManager Patterns => PatternManager.Instance;

    [Fact]
    public void An_empty_place_lists_its_shape_and_takes_the_pick_and_a_filled_one_gives_it_back()
    {
        using var game = Open("2/Empty");
        // Indexes 1 to 4 have shape 2 and all are of grade 1, so the levels 5, 3, 1, 1 decide. On
        // the tie 211 comes before 201.
        Assert.Equal([1, 2, 4, 3], Listed());

        game.Press(Card + 2);

        // The pick ends the choice by shape, so all six are listed again.
        Assert.Equal(Owned.Length, Listed().Count);
        game.LogInAgain();
        Assert.Equal(2, Patterns.GetWorn(shape: 2)?._idx);
        game.Press("Menu/Equipment", "Filter/Pattern/Button", "2/Card/Prefab_PatternCard");
        game.LogInAgain();
        Assert.Null(Patterns.GetWorn(shape: 2));
    }

    [Fact]
    public void A_dot_leads_to_a_place_that_a_pattern_would_fill()
    {
        // 201 fits place 2 and 302 fits place 3. Nothing owned has shape 1, which keeps the first
        // dot off.
        using var game = new HeadlessGame(prepare: static call => call.SetPatterns((201, 5), (302, 9)));
        game.Press("Menu/Equipment", "Filter/Weapon/Button");
        Assert.True(game.Shows("Filter/Pattern/Off/New"));
        game.Press("Filter/Pattern/Button");
        Assert.Equal([false, true, true], Dots());
        Assert.True(game.Shows("Filter/Pattern/On/New"));

        game.Press("2/Empty", Card + 1, "3/Empty", Card + 2);
        Assert.Equal([false, false, false], Dots());
        Assert.False(game.Shows("Filter/Pattern/On/New"));
        game.Press("Filter/Weapon/Button");
        Assert.False(game.Shows("Filter/Pattern/Off/New"));
        Assert.False(PatternManager.Instance.HasNews());

        bool[] Dots() => [.. Enumerable.Range(1, 3).Select(place => game.Shows($"{place}/Empty/New"))];
    }

    [Fact]
    public void Sort_goes_round_but_first_ends_the_filling_of_a_place()
    {
        // The first press only drops the choice by shape and shows all by grade: 103, 302, then
        // the rest by level. The second goes by shape from 3 down to 1, the third by motif, where
        // 211 leads and the others follow by level 9, 5, 2, 1.
        using var game = Open("2/Empty", "Sort");
        Assert.Equal([5, 6, 1, 2, 4, 3], Listed());
        game.Press("Sort");
        Assert.Equal([6, 1, 2, 4, 3, 5], Listed());
        game.Press("Sort");
        Assert.Equal([2, 4, 6, 1, 5, 3], Listed());
        Assert.Equal("By motif", game.Text("Sort"));
    }

    [Fact]
    public void Each_set_has_its_own_patterns_and_name_and_the_chosen_one_stays_in_use()
    {
        // The set in use gets pattern 1; one step to the left lands in set 10, which gets pattern
        // 6 and the name. Place 2 must then be empty there.
        using var game = Open("2/Empty", Card + 1, "SlotSelectLeft", "3/Empty", Card + 6, "NameChangeBtn");
        game.Type("Input", "Bosses", submit: true);
        game.Settle();

        game.LogInAgain();
        game.Press("Menu/Equipment", "Filter/Pattern/Button");

        Assert.Equal(10, EquipManager.Instance.GetLastEquipPresetSlot(Equip.eType.Pattern));
        Assert.Equal((null, 6), (Patterns.GetWorn(shape: 2)?._idx, Patterns.GetWorn(shape: 3)?._idx));
        Assert.Equal("Bosses", game.Text("Presets/NameLabel"));
    }

    [Fact]
    public void Auto_takes_the_weakest_and_three_become_one_of_the_next_grade()
    {
        // Index 5 is 103, of grade 3, which has no next grade, so the press brings only a toast.
        using var game = Open("Merge", "Auto", Card + 5);
        Assert.Equal([Texts.Get(HighestGradeText)], game.Toasts);

        game.Network.Repeat<WWWMergePattern>();
        game.Press(Card + 1, "MergeBtn");

        Assert.Equal(("10", "20"), (game.Text("BeforeLv"), game.Text("AfterLv")));
        game.LogInAgain();
        // With Auto on, one press chooses the pattern to keep and the two of level 1, indexes 3
        // and 4, are used up. Index 1 turns from 201 into 202, and the repeated request must not
        // change that outcome.
        Assert.Equal([(1, 202), (2, 211), (5, 103), (6, 302)], Patterns.GetList().Values.Select(owned => (owned._idx, owned._designId)));
    }

    [Fact]
    public void Patterns_of_the_best_grade_make_room_for_others()
    {
        // Index 3 is the only one that can still rise, so it is kept and becomes 203, while both
        // patterns of grade 3 serve as material.
        using var game = new HeadlessGame(prepare: call => call.SetPatterns((203, 1), (213, 1), (202, 1)));
        game.Press("Menu/Equipment", "Filter/Pattern/Button", "Merge", "Auto", Card + 3, "MergeBtn");
        Assert.Equal([(3, 203)], Patterns.GetList().Values.Select(owned => (owned._idx, owned._designId)));
    }

    [Fact]
    public void A_press_on_the_merged_pattern_goes_on()
    {
        using var game = Open("Merge", "Auto", Card + 1, "MergeBtn");
        var card = game.Popup<PopupEquipment_PatternMergeResult>().Node.GetBelow<PatternCard>()!;
        game.Wait(2);
        // The card must not catch the press itself, or the player could not close the result by
        // pressing on it.
        Assert.False(game.Driver.CanPress(card.Node));
        game.Press("Equipment_PatternMergeResult/Close");
        Assert.False(game.IsOpen<PopupEquipment_PatternMergeResult>());
    }

    [Fact]
    public void The_detail_of_a_material_closes_when_a_slow_merge_uses_it_up()
    {
        using var game = Open("Merge", "Auto", Card + 1);
        game.Network.Delay<WWWMergePattern>(seconds: 2);
        game.Tap("MergeBtn");
        // Index 3 is one of the materials that Auto took, so the detail shows a pattern that is
        // about to vanish.
        PopupManager.Open<PopupEquipment_PatternDetailInfo>().InitPopup(game.Popup<PopupEquipment>().GetPatternView(), idx: 3);

        // It waits for the merge, which leaves nothing to level.
        game.Tap("LvUpBtn");
        game.Popup<PopupEquipment_PatternMergeResult>();
        game.Wait(1);

        Assert.False(game.IsOpen<PopupEquipment_PatternDetailInfo>());
    }

    [Fact]
    public void Worn_and_locked_patterns_are_no_material_and_too_few_do_not_merge()
    {
        using var game = Open(Card + 2, "EquipBtn", "Close", Card + 3, "MergeLockBtn", "Close", "Merge");
        Assert.DoesNotContain(3, Listed());

        game.Press(Card + 1);
        // With index 1 chosen, only its shape is offered. Index 2 is worn and 3 is locked, which
        // leaves 4, one material too few.
        Assert.Equal([4], Listed());
        game.Press(Card + 4, "MergeBtn");

        Assert.Equal(0, game.Network.Count<WWWMergePattern>());
        game.Press("Sub/1/Card/Prefab_PatternCard");
        Assert.Equal([4], Listed());
    }

    [Fact]
    public void A_level_is_paid_for_and_comes_back_when_the_pattern_is_used_up()
    {
        using var game = Open(Card + 3);
        var gold = game.Count(Gold);

        game.Press("LvUpBtn");
        var paid = gold - game.Count(Gold);
        Assert.Equal(2, Patterns.GetData(3)!._level);
        // Index 1 is pressed first and kept. The levelled index 3 is material, so what it cost
        // must come back in full.
        game.Press("Close", "Merge", Card + 1, Card + 3, Card + 4, "MergeBtn");

        Assert.Equal((Texts.Count(paid), gold), (game.Text("Refund/Money"), game.Count(Gold)));
    }

    /// <summary>
    /// Single makes this fail unless the topmost popup holds exactly one pattern list.
    /// </summary>
    private static List<long> Listed() =>
        PopupManager.Instance.GetTopPopup()!.AllBelow<PatternList>().Single().Node.AllBelow<PatternCard>()
            .ConvertAll(card => card.GetPattern()!._idx);

    private static HeadlessGame Open(params string[] presses)
    {
        var game = new HeadlessGame(prepare: call => call.SetPatterns(Owned));
        game.Press(["Menu/Equipment", "Filter/Pattern/Button", .. presses]);
        return game;
    }
}
