/*
 * Checks how a skill is learned, levelled, given fame, taken through limit breaks, locked and
 * sold, by pressing the buttons of the skill window in a headless game. Open starts the game with
 * an account that a test may change first, and the tests then compare labels, purse counts and the
 * requests recorded by the network. Some answers are lost, refused or delayed on purpose to see
 * that client and server still agree. PriceOfLevels works out the expected cost from the design
 * table, so the dust checks follow the table's prices.
 */
namespace Brimoth.Game.Tests;

public sealed class SkillGrowthTests
{
    private const int Sparks = 1002;
    private const int SparksBook = 5002;
    private const int TwoOfMe = 1012;
    private const int Breakfast = 2001;
    private const int NeedsBonusLevelText = 20842;
    private const int SaleLockedText = 20922;
    private const string Tile = "Grid/1002";

    /// <summary>
    /// Looks the skill up on each use, so a check after LogInAgain reads what the manager holds by
    /// then and not an object kept from before. The skill must already be learned, or reading a
    /// member of it throws.
    /// </summary>
    private static Skill Skill => SkillManager.Instance.GetSkill(Sparks)!;

    [Fact]
    public void A_skill_is_learned_and_a_hold_buys_many_levels_with_one_request()
    {
        using var game = Open();
        var (books, dust) = (game.Count(SparksBook), game.Count(SkillDust));

        game.Press(Tile, "GetBtn");
        Assert.Equal(books - 1, game.Count(SparksBook));

        // The answer to the level request is dropped, yet the screen must show level 10 with one
        // request sent. The new login below then shows that the levels and their price did reach
        // the account.
        game.Network.LoseAnswer<WWWLevelUpSkill>();
        game.Hold("LvUpBtn", 1.5f);
        Assert.Equal("LV. 10(+0) / 10", game.Text("Line/Level"));
        Assert.True(game.Shows("FameUpBtn"));
        Assert.Equal(1, game.Network.Count<WWWLevelUpSkill>());

        game.LogInAgain();
        Assert.Equal((10, dust - PriceOfLevels(1, 10)), (Skill._level, game.Count(SkillDust)));
    }

    /// <summary>The text names the strength of one hit, which comes from the first function.</summary>
    [Fact]
    public void All_hits_of_the_double_are_alike_and_grow_alike()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        var functions = TableManager.Require<DesignSkillFunction>();
        // Follows the table from the skill to its functions, from there to the buffs they summon,
        // and on to the functions of those hits. Each hit becomes three numbers, its value and two
        // growths, and Distinct must leave exactly one triple. An empty chain fails as well,
        // because Single wants one element.
        var hits = TableManager.Require<DesignSkill>().Require(TwoOfMe)._skillFunctionId
            .SelectMany(id => functions.GetData(id)!)
            .SelectMany(summon => summon._convertBuffValues)
            .SelectMany(id => functions.GetData(id)!)
            .Select(hit => (hit._value[0], hit._plusValue[0], hit._contentsFunctionPlusValue[0]));
        Assert.Single(hits.Distinct());
    }

    [Theory]
    [InlineData("Skill_ActiveDetailInfo/Close")]
    [InlineData("Header/Right")]
    public void Leaving_in_mid_hold_sends_the_levels_of_the_skill_that_was_held(string way)
    {
        using var game = Open(call => call.SetSkill(Sparks, level: 1, fame: 5));
        var dust = game.Count(SkillDust);
        game.Press(Tile);

        // The tap comes while the button is still held, so the window closes or moves to another
        // skill before the hold has run out. The request must still name Sparks.
        game.Hold("LvUpBtn", 0.7f, meanwhile: () => game.Tap(way));
        var level = Skill._level;

        // How far the hold gets is a matter of timing, so a range is accepted; staying below 50
        // shows that it was cut short. The level read once above is then the measure for both the
        // request and the dust.
        Assert.InRange(level, 5, 49);
        Assert.Equal([(Sparks, level)], game.Network.Sent<LevelUpSkillReq>().Select(req => (req._skillId, req._level)));
        Assert.Equal(dust - PriceOfLevels(1, level), game.Count(SkillDust));
    }

    [Fact]
    public void A_hold_stops_where_the_dust_ends()
    {
        using var game = Open(call =>
        {
            call.SetSkill(Sparks, level: 1);
            // The purse holds exactly the price of levels 2, 3 and 4, so the hold must end at
            // level 4 with no dust left. The extra press afterwards must not add a second request.
            call.Purse.Set(SkillDust, PriceOfLevels(1, 4));
        });
        game.Press(Tile);

        game.Hold("LvUpBtn", 1.5f);
        game.Press("LvUpBtn");

        Assert.Equal((4, 0, 1), (Skill._level, game.Count(SkillDust), game.Network.Count<WWWLevelUpSkill>()));
    }

    [Fact]
    public void A_fame_raises_the_cap_and_can_be_asked_for_again_after_a_refusal()
    {
        using var game = Open(call => call.SetSkill(Sparks, level: 10));
        var essence = game.Count(SkillEssence);

        // The first try is refused and raises a box, which Back closes before the button is
        // pressed again. Six essence missing at the end, not twelve, shows that the refused try
        // cost nothing.
        game.Network.Refuse<WWWFameUpSkill>();
        game.Press(Tile, "FameUpBtn", "SkillFameUp/FameUpBtn");
        Assert.NotNull(game.Box);
        game.Back();
        game.Press("SkillFameUp/FameUpBtn");

        Assert.False(game.IsOpen<PopupSkillFameUp>());
        Assert.Equal("LV. 10(+0) / 18", game.Text("Line/Level"));
        Assert.Equal("1 / 6", game.Text("SkillFameUpReward/Gauge"));
        game.LogInAgain();
        Assert.Equal((1, essence - 6), (Skill._fame, game.Count(SkillEssence)));
    }

    [Fact]
    public void Behind_the_last_fame_every_limit_break_can_be_reached_and_filled()
    {
        using var game = Open(call =>
        {
            call.SetSkill(Sparks, level: 50, fame: 5);
            // With this much dust the holds below end at a cap and not at an empty purse.
            call.Purse.Set(SkillDust, 1_000_000_000);
        });
        game.Press(Tile);

        for (var evolution = 1; evolution <= 4; evolution++)
        {
            game.Press("LimitBreakBtn");
            Assert.Equal(Texts.Count(game.Count(LimitBreakCore)), game.Text("Skill/MoneyPosition"));
            game.Press("SkillLimitBreak/LimitBreakBtn");
            Assert.Equal((true, false), (game.IsOpen<PopupSkill_ActiveLimitBreakDetailInfo>(), game.IsOpen<PopupSkill_ActiveDetailInfo>()));
            game.Hold("LvUpBtn", 1);
            Assert.Equal(Texts.Count(game.Count(SkillDust)), game.Text("Skill/MoneyPosition"));
        }

        Assert.True(game.Shows("LvMax"));
        // The request carries the sum of both levels, 50 + 20 = 70, beside the limit break level,
        // while the skill keeps 50 and 20 apart, as the check after the login shows.
        Assert.Equal((70, 20), game.Network.Sent<LevelUpSkillReq>().Select(req => (req._level, req._limitBreakLevel)).Last());
        game.LogInAgain();
        Assert.Equal((50, 20, 5, 4), (Skill._level, Skill._limitBreakLevel, Skill._fame, Skill._evolution));
    }

    [Theory]
    [InlineData(Sparks, Texts.NotEnoughMaterials)]
    [InlineData(TwoOfMe, NeedsBonusLevelText)]
    public void What_cannot_be_learned_says_why_and_sends_nothing(int skillId, int reason)
    {
        // Without books Sparks fails for want of materials, while TwoOfMe has to fail for its own
        // reason. The 3 is passed to both texts.
        using var game = Open(call => call.Purse.Set(SparksBook, 0));

        game.Press($"Grid/{skillId}", "GetBtn");

        Assert.Equal([Texts.Format(reason, 3)], game.Toasts);
        Assert.Equal(0, game.Network.Count<WWWLearnSkill>());
    }

    [Fact]
    public void Spare_books_are_sold_unless_the_skill_is_locked()
    {
        using var game = Open(call => call.SetSkill(Sparks, level: 42, fame: 5));

        game.Press(Tile, "SellLockBtn", "SellBtn");
        Assert.Equal([Texts.Get(SaleLockedText)], game.Toasts);

        // SellLockBtn is a toggle: the first press above locked the skill and this one unlocks it,
        // so the sale gets as far as the OK button.
        game.Press("SellLockBtn", "SellBtn", "OK");
        Assert.Equal(0, game.Count(SparksBook));
    }

    [Fact]
    public void A_late_answer_to_the_lock_keeps_the_level_that_was_bought_meanwhile()
    {
        using var game = Open(call => call.SetSkill(Sparks, level: 42, fame: 5));
        game.Press(Tile);

        // The level is bought while the answer to the lock is still on its way. That answer may
        // set the lock but must not bring level 42 back.
        game.Network.Delay<WWWLockSkill>(seconds: 0.4f);
        game.Tap("SellLockBtn");
        game.Press("LvUpBtn");

        Assert.Equal((43, true), (Skill._level, Skill._isLock));
    }

    [Fact]
    public void The_first_fame_of_a_passive_skill_opens_a_slot_that_a_roll_fills()
    {
        using var game = Open(call => call.SetSkill(Breakfast, level: 10));

        game.Press("Filter/Passive/Button", $"Grid/{Breakfast}", "FameUpBtn", "SkillPassiveFameUp/FameUpBtn");
        Assert.True(game.Shows("On/Empty"));
        game.Press("HaveDescription/RandomOptionBtn", "RandomOptionBtn", "RandomOption/Close");

        Assert.False(game.Shows("On/Empty"));
        game.LogInAgain();
        Assert.NotNull(RandomOptionManager.Instance.GetData(RandomOption.eType.Skill, Breakfast, slot: 1));
    }

    private static HeadlessGame Open(Action<Call>? prepare = null)
    {
        var game = new HeadlessGame(prepare: prepare);
        game.Press("Menu/Skill");
        return game;
    }

    /// <summary>
    /// Adds up the dust for each level after from, up to and including to: PriceOfLevels(1, 4)
    /// takes the rows of levels 2, 3 and 4. Equal bounds cost 0, and a to below from throws,
    /// because Range refuses a negative count.
    /// </summary>
    private static long PriceOfLevels(int from, int to) =>
        Enumerable.Range(from + 1, to - from).Sum(level => Call.Table<DesignSkillLevel>().GetData(1, level)!._needItem[SkillDust]);
}
