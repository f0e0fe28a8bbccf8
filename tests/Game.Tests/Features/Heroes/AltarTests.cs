/*
 * Plays the altar, where spare items are turned into experience, through its popup and once
 * through a bare request. Start writes the experience and the materials into the account before
 * the game begins, and Open goes on from there to the altar popup. Tests that check what was
 * stored log in again first and then read Exp and the item counts.
 */
namespace Brimoth.Game.Tests;

public sealed class AltarTests
{
    /// <summary>50 and 500 experience; a festival lantern brings 100.</summary>
    private const int PaperCrown = 1502;
    private const long MaxLevelExp = 300_000;
    private const int NoMaterialText = 46163;
    private const int NothingChosenText = 46164;
    private const int WasteText = 46165;

    /// <summary>
    /// Looks the value up anew at each use, so after LogInAgain it belongs to the new session.
    /// </summary>
    private static long Exp => AltarManager.Instance.Get()._exp;

    /// <summary>
    /// The preview adds up as 160 + 24 × 50 + 8 × 500 + 100 = 5,460.
    /// </summary>
    [Fact]
    public void All_materials_are_gone_for_the_experience_that_was_previewed()
    {
        using var game = Open(exp: 160, candleEnds: 24, crowns: 8, lanterns: 1);
        var attack = HeroBanner.GetHero().GetAttack();
        game.Press("CheckAll");
        Assert.Equal(("5,460 / 1,200", "3"), (game.Text("Character_AltarLvUp/Exp/Label"), game.Text("Reached")));

        // Has the network repeat the request; the totals at the end must still be those of a
        // single offering.
        game.Network.Repeat<WWWAddAltarExp>();
        game.Press("LvUpBtn");
        Assert.Equal("Altar level 3", game.Text("AniRoot/Caption"));
        game.Until(() => !game.IsOpen<PopupCharacter_AltarLvUp_LvUpEffect>(), "the celebration ends by itself");
        Assert.True(game.Shows("SelectedItem/Empty"));
        Assert.True(HeroBanner.GetHero().GetAttack() > attack);

        game.LogInAgain();
        Assert.Equal((5460, 0, 0, 0), (Exp, game.Count(CandleEnd), game.Count(PaperCrown), game.Count(FestivalLantern)));
    }

    /// <summary>
    /// The hold chooses all 5 candle ends, the tap on the emptied stack adds none, and three taps
    /// take 3 back, leaving 2. Both crowns are chosen one by one and returned by a hold. So 2 × 50
    /// = 100 experience is gained, which is too little for a celebration.
    /// </summary>
    [Fact]
    public void A_tap_moves_one_and_a_long_press_all()
    {
        using var game = Open(exp: 0, candleEnds: 5, crowns: 2);
        game.Hold(Owned(CandleEnd), 1);
        game.Press(Owned(CandleEnd), Chosen(CandleEnd), Chosen(CandleEnd), Chosen(CandleEnd), Owned(PaperCrown), Owned(PaperCrown));
        game.Hold(Chosen(PaperCrown), 1);
        game.Press("LvUpBtn");

        Assert.Equal((100, 3, 2), (Exp, game.Count(CandleEnd), game.Count(PaperCrown)));
        Assert.False(game.IsOpen<PopupCharacter_AltarLvUp_LvUpEffect>());
    }

    /// <summary>
    /// Two candle ends bring 100. With 100 missing they fit exactly; with 99 missing one is too few
    /// and the second wastes 1 point, so the question comes up. Either way 7 of 9 are left, no
    /// crown is touched and the experience stops at the maximum.
    /// </summary>
    [Theory]
    [InlineData(100, false)]
    [InlineData(99, true)]
    public void No_more_is_taken_than_reaches_the_highest_level_and_waste_is_asked_about(long missing, bool asks)
    {
        using var game = Open(MaxLevelExp - missing, candleEnds: 9, crowns: 9);
        game.Press("CheckAll", "LvUpBtn");
        Assert.Equal(asks ? Texts.Get(WasteText) : null, game.Box);
        if (asks)
        {
            game.Press("Yes");
        }

        Assert.Equal((7, 9, MaxLevelExp), (game.Count(CandleEnd), game.Count(PaperCrown), Exp));
        Assert.True(game.Shows("LvMax"));
        game.Back();
        Assert.Equal((false, false, true), (game.Shows("AltarBtn"), game.Shows("AltarRoot/Hint"), game.Shows("AltarRoot/Max")));
    }

    /// <summary>
    /// Each copy must still be needed when its turn comes. With 50 missing the first of two fills
    /// the gap, so the whole offer is refused; with 51 missing the first leaves 1 point, so both
    /// are taken and the surplus is cut off.
    /// </summary>
    [Theory]
    [InlineData(0, 1, false)]
    [InlineData(50, 2, false)]
    [InlineData(51, 2, true)]
    public void The_server_takes_no_copy_beyond_the_highest_level(long missing, long offered, bool isTaken)
    {
        using var game = Start(MaxLevelExp - missing, candleEnds: 9, crowns: 0);
        // Bypasses the popup, which would not choose too many by itself.
        game.Send(WebConnector.Add<WWWAddAltarExp>(), req => req._addItems = [(CandleEnd, offered)]);

        game.LogInAgain();
        Assert.Equal(isTaken ? (MaxLevelExp, 9 - offered) : (MaxLevelExp - missing, 9), (Exp, game.Count(CandleEnd)));
    }

    /// <summary>
    /// Two candle ends bring 100 experience and three bring 150, so the first notch lies above 100
    /// and no higher than 150.
    /// </summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void A_gain_is_promised_only_for_an_offering_that_reaches_the_next_notch(int candleEnds, bool isPromised)
    {
        using var game = Open(exp: 0, candleEnds, crowns: 0);
        game.Press("CheckAll");
        Assert.Equal(isPromised, game.Shows("Change/Next"));
    }

    [Fact]
    public void Without_materials_the_altar_and_both_buttons_say_so()
    {
        using var game = Open(exp: 0, candleEnds: 0, crowns: 0);
        Assert.Equal("Nothing to offer yet. Summons bring spare equipment.", game.Text("SelectedItem/Empty/Label"));
        // The tap on the material that is not owned gives no message of its own, so just the two
        // buttons are heard, in this order.
        game.Press("CheckAll", Owned(CandleEnd), "LvUpBtn");

        Assert.Equal([Texts.Get(NoMaterialText), Texts.Get(NothingChosenText)], game.Toasts);
    }

    /// <summary>
    /// The celebration is opened directly with its two levels, so no experience is needed. The
    /// announcement may only be looked for once the celebration has closed.
    /// </summary>
    [Theory]
    [InlineData(4, false)]
    [InlineData(5, true)]
    public void New_grades_are_announced_after_the_level_that_unlocks_them(int level, bool isAnnounced)
    {
        using var game = Open(exp: 0, candleEnds: 0, crowns: 0);
        game.Open<PopupCharacter_AltarLvUp_LvUpEffect>(popup => popup.InitPopup(prevLevel: 1, level));
        game.Until(() => !game.IsOpen<PopupCharacter_AltarLvUp_LvUpEffect>(), "the celebration ends by itself");
        Assert.Equal(isAnnounced, game.IsOpen<PopupEquipmentTranscendenceOpen>());
    }

    private static string Owned(int itemId) => $"ItemList/ScrollView/Grid/{itemId}";

    private static string Chosen(int itemId) => $"SelectedItem/ScrollView/Grid/{itemId}";

    private static HeadlessGame Open(long exp, long candleEnds, long crowns, long lanterns = 0)
    {
        var game = Start(exp, candleEnds, crowns, lanterns);
        game.Press("Menu/Character", "Filter/Altar/Button", "AltarBtn");
        return game;
    }

    private static HeadlessGame Start(long exp, long candleEnds, long crowns, long lanterns = 0) =>
        new(prepare: call =>
        {
            call.Account.Get<GetAltarAck>()._data._exp = exp;
            // Clears every altar material first, so that CheckAll finds only the three set below;
            // the order of these lines matters.
            TableManager.Require<DesignEquipment>()._altarList.ForEach(material => call.Purse.Set(material._itemId, 0));
            call.Purse.Set(CandleEnd, candleEnds);
            call.Purse.Set(PaperCrown, crowns);
            call.Purse.Set(FestivalLantern, lanterns);
        });
}
