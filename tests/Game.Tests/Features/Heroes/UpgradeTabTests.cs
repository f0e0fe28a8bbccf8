/*
 * Plays the upgrade screen of the hero window in a headless game and checks levels, gold, points
 * and presets. Each test builds its own HeadlessGame, presses, taps or holds buttons by node path,
 * and compares UpgradeManager and the purse with what was expected, where gold is spent by way of
 * PriceOf. Delays and faults of the network are set before the press whose request they are to
 * hit. Several tests log in again before they compare, so that the check also covers what outlasts
 * the session.
 */
using Kind = Brimoth.DesignUpgrade.Data.Type;

namespace Brimoth.Game.Tests;

public sealed class UpgradeTabTests
{
    /// <summary>
    /// Ids of upgrades. They also name the rows under Grid, so ButtonOf and the table lookup in
    /// PriceOf depend on the same numbers.
    /// </summary>
    private const int Attack = 1;
    private const int Health = 2;
    private const int Mana = 4;
    private const int GoldFound = 11;
    private const int BossDamage = 16;
    private const int NothingToResetText = 20451;
    private const string Menu = "Menu/Character";
    private const string UpgradeTab = "Filter/Upgrade/Button";
    private const string Confirm = "BuyConfirm/OK";

    /// <summary>
    /// Asked for anew at each use, so no test keeps a manager across a login.
    /// </summary>
    private static UpgradeManager Upgrades => UpgradeManager.Instance;

    [Fact]
    public void Ten_levels_of_attack_cost_what_was_shown_and_raise_attack_and_power()
    {
        using var game = new HeadlessGame();
        // Taken before anything is bought. The price counts from level 0, so the account must
        // begin without levels of attack.
        var (gold, attack, price) = (game.Count(Gold), HeroBanner.GetHero().GetAttack(), PriceOf(Attack, 0, 10));
        game.Press(Menu, "Upgrade/10");
        Assert.Equal(Texts.Count(price), game.Text($"{ButtonOf(Attack)}/Cost"));

        // The upgrade request is repeated, and a second payment would show in the gold check
        // below.
        game.Network.Repeat<WWWUpUpgrade>();
        game.Press(ButtonOf(Attack), "Info");

        Assert.Equal((10, gold - price), (Upgrades.GetLevel(Attack), game.Count(Gold)));
        // The second child of the grid is read as the attack line, so another order of the rows
        // would compare a different stat.
        Assert.True(double.Parse(game.Find("Detail/ScrollView/Grid").Children[1].Require<UILabel>("Line/Stat").Text) > attack);

        game.Press("CharacterInfo/Close");
        game.Tap("Character/Close");
        game.Popup<PopupBattleStatNotice>();

        game.LogInAgain();
        game.Press(Menu);
        Assert.Equal((10, gold - price), (Upgrades.GetLevel(Attack), game.Count(Gold)));
        // The step of ten is still chosen after the login, not only the levels.
        Assert.True(game.Shows("Upgrade/10/On"));
    }

    [Fact]
    public void A_gain_is_told_once_also_when_a_link_leads_on_to_another_screen()
    {
        const int soulStone = 3001;
        using var game = new HeadlessGame();
        var notices = new HashSet<PopupBattleStatNotice>();
        // Looks at each step, because a notice could come and go between two checks. The set holds
        // a notice seen in many steps once, while a second one would add an entry.
        game.Stepped = () => notices.UnionWith(PopupManager.Instance.Node.AllBelow<PopupBattleStatNotice>());
        game.Press(Menu, ButtonOf(Attack));

        ItemSources.Find(soulStone).Find(static source => source.Visit is not null).Visit!();
        game.Popup<PopupCollection>();
        game.Wait(0.7f);
        Assert.True(game.Driver.CanPress(game.Find("BattleStatNotice/AniRoot/Close")));
        // Checked while the notice is still up: its own close button and the tabs of the screen
        // below must be pressable at the same moment.
        Assert.All(game.Find("Collection/Filter").AllBelow<UIButton>(activeOnly: true), tab => Assert.True(game.Driver.CanPress(tab.Node)));
        game.Wait(3);
        Assert.Single(notices);

        game.Press("Collection/Close");
        game.Wait(3);
        Assert.Single(notices);
    }

    [Fact]
    public void The_power_with_which_a_player_begins_is_no_gain()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        game.Press("MissionDetail", "TouchPosition");
        // The character screen must be open, or the missing notice would prove nothing.
        Assert.Equal((true, false), (game.IsOpen<PopupCharacter>(), game.IsOpen<PopupBattleStatNotice>()));
    }

    [Fact]
    public void The_back_key_closes_the_screen_below_the_notice_of_a_gain()
    {
        using var game = new HeadlessGame();
        game.Press(Menu, ButtonOf(Attack), "Menu/Shop");
        Assert.True(game.IsOpen<PopupBattleStatNotice>());
        // The notice is still open here, yet it is the shop that the back key has to close.
        game.Back();
        Assert.False(game.IsOpen<PopupShop>());
    }

    [Fact]
    public void Levels_of_a_hold_over_which_the_window_closes_are_kept()
    {
        using var game = new HeadlessGame();
        game.Press(Menu);
        var button = game.Driver.PointOf(game.Find(ButtonOf(Attack)));
        // Only the Down is pushed and no Up follows, so the button is still held when the login
        // comes. The levels must be kept without a regular end of the hold.
        game.App.Input.Push(new InputEvent(InputKind.Down, Position: button));
        game.Wait(1.5f);
        var level = Upgrades.GetLevel(Attack);

        game.LogInAgain();
        // The check for more than 0 keeps the test from passing with no level bought at all.
        Assert.Equal((true, level), (level > 0, Upgrades.GetLevel(Attack)));
    }

    [Fact]
    public void Each_tap_is_a_level_though_the_answers_are_late()
    {
        using var game = new HeadlessGame();
        var (gold, price) = (game.Count(Gold), PriceOf(Attack, 0, 4));
        game.Press(Menu);
        // Four taps 0.1 s apart are over after about 0.4 s, well before the first answer that
        // takes 1 s.
        game.Network.Delay<WWWUpUpgrade>(seconds: 1);
        for (var tap = 0; tap < 4; tap++)
        {
            game.Driver.Press(game.Find(ButtonOf(Attack)));
            game.Wait(0.1f);
        }

        game.Settle();
        Assert.Equal((4, gold - price), (Upgrades.GetLevel(Attack), game.Count(Gold)));
    }

    [Fact]
    public void Power_ups_hold_points_until_a_reset_and_each_preset_has_its_own()
    {
        using var game = new HeadlessGame(prepare: call => call.Purse.Set(PowerUpPoints, 12));
        var gems = game.Count(Gems);
        game.Press(Menu, UpgradeTab, "Reset");
        Assert.Equal([Texts.Get(NothingToResetText)], game.Toasts);

        game.Press("Upgrade/10", ButtonOf(GoldFound));
        // Ten levels hold ten of the 12 points, so 2 are free, while the purse still counts 12:
        // points are bound, not paid.
        Assert.Equal((10, "2", 12), (Upgrades.GetLevel(GoldFound), FreePoints(game), game.Count(PowerUpPoints)));
        Assert.False(game.Shows(ButtonOf(GoldFound)));

        game.Press("Reset", Confirm);
        // The reset frees all 12 points again and costs 50 gems.
        Assert.Equal((0, "12", gems - 50), (Upgrades.GetLevel(GoldFound), FreePoints(game), game.Count(Gems)));

        game.Press(ButtonOf(GoldFound), "PreSetFilter/2/Lock", Confirm, "PreSetFilter/2/Choice");
        // 350 is the 50 of the reset and 300 for the second preset, which starts with no levels
        // although the first one has just been given ten.
        Assert.Equal((0, "12", gems - 350), (Upgrades.GetLevel(GoldFound), FreePoints(game), game.Count(Gems)));

        game.LogInAgain();
        Assert.Equal(2, Upgrades.GetSlot(Kind.Upgrade));
        game.Press(Menu, UpgradeTab, "PreSetFilter/1/Choice");
        // The first preset still has its ten levels and 2 free points, untouched by the change to
        // the second.
        Assert.Equal((10, "2"), (Upgrades.GetLevel(GoldFound), FreePoints(game)));
    }

    /// <summary>
    /// Each value is what is tapped while the finger is still down; null lets the hold run its
    /// second undisturbed.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("Character/Close")]
    [InlineData(UpgradeTab)]
    [InlineData("Menu/Character")]
    public void A_hold_is_one_request_and_paid_once_however_it_ends(string? pressedMeanwhile)
    {
        using var game = new HeadlessGame();
        var gold = game.Count(Gold);
        game.Press(Menu);

        game.Hold(ButtonOf(Attack), 1, pressedMeanwhile is null ? null : () => game.Tap(pressedMeanwhile));

        var level = Upgrades.GetLevel(Attack);
        // The number of levels in one second is only bounded, so the price below is worked out
        // from the level that was reached.
        Assert.InRange(level, 20, 40);
        Assert.Equal(1, game.Network.Count<WWWUpUpgrade>());
        // The ended hold must not keep other upgrades blocked.
        Assert.True(Upgrades.PossibleLevelUp(Health));
        game.LogInAgain();
        Assert.Equal((level, gold - PriceOf(Attack, 0, level)), (Upgrades.GetLevel(Attack), game.Count(Gold)));
    }

    [Fact]
    public void A_hold_sounds_a_few_times_a_second_and_not_at_all_once_muted()
    {
        using var game = new HeadlessGame();
        var card = new SoundRecorder();
        game.App.Audio.Output = card;
        game.Press(Menu);

        game.Hold(ButtonOf(Attack), 1.5f);
        // One second of holding brings at least 20 levels, yet 1.5 s may start only two to five
        // audible sounds, so the sound is not tied to each level.
        Assert.InRange(card.Started.Count(sound => sound is ("SE_Rise", > 0)), 2, 5);

        // The effect of the first hold is kept, with the volume that it was made with.
        OptionSwitch.All.Single(option => option.Row == "SFX").Flip();
        card.Started.Clear();
        game.Press(ButtonOf(Attack));
        // The sound still starts, but at volume 0. This also keeps the check of all sounds below
        // from passing on an empty list.
        Assert.Contains(("SE_Rise", 0), card.Started);
        Assert.All(card.Started, sound => Assert.Equal(0, sound.Volume));
    }

    [Fact]
    public void Experience_is_neither_sold_nor_praised_to_a_team_at_its_highest_level()
    {
        const int experience = 12;
        using var game = new HeadlessGame(prepare: static call => call.SetHighestLevel());
        game.Press(Menu, UpgradeTab);
        // The gold row shows that the tab is filled, so the missing state of the experience row
        // means something.
        Assert.Equal((true, false), (game.Shows($"Grid/{GoldFound}/State/Normal"), game.Shows($"Grid/{experience}/State/Normal")));

        game.CloseAll();
        game.Press("AdsBuffBtn");
        Assert.Equal((true, false, true), (game.Shows("Ads_1/AdsBtn"), game.Shows("Ads_3/AdsBtn"), game.Shows("Ads_3/NoUse")));

        // Experience is handed in on purpose; the window must leave it out, while its time label
        // shows that it was drawn.
        game.Open<PopupOfflineReward>(static popup => popup.InitPopup(FirstStage, time: 60, [], exp: "100"));
        Assert.Equal((true, false), (game.Shows("OfflineReward/InfoLabel/TimeInfoLabel"), game.Shows("OfflineReward/Exp")));
    }

    [Fact]
    public void Levels_held_while_the_preset_changes_stay_in_their_preset()
    {
        using var game = new HeadlessGame();
        // The second preset is unlocked but not chosen, so the hold below begins in the first.
        game.Press(Menu, UpgradeTab, "PreSetFilter/2/Lock", Confirm);

        game.Hold(ButtonOf(GoldFound), 1, () => game.Tap("PreSetFilter/2/Choice"));

        var sent = Assert.Single(game.Network.Sent<UpUpgradeReq>())._data;
        // The request names the slot in which the hold began, though another was chosen before it
        // ended. The new preset therefore stays at level 0.
        Assert.Equal(1, sent._slot);
        Assert.True(sent._level > 1);
        Assert.Equal(0, Upgrades.GetLevel(GoldFound));
    }

    [Fact]
    public void A_hold_ends_with_the_gold_and_marks_what_it_has_opened_for_one_visit()
    {
        using var game = new HeadlessGame();
        // Pays for exactly 12 levels with 1 gold left over, so the hold has to stop by itself at
        // level 12.
        game.Change(call => call.Purse.Set(Gold, PriceOf(Attack, 0, 12) + 1));
        game.LogInAgain();
        game.Press(Menu);
        Assert.True(game.Shows($"Grid/{Mana}/State/NotOpen"));

        game.Hold(ButtonOf(Attack), 2);
        Assert.Equal((12, 1), (Upgrades.GetLevel(Attack), game.Count(Gold)));

        Assert.True(game.Shows($"Grid/{Mana}/New"));
        // Leaving the stat tab and coming back counts as the next visit, which clears the mark.
        game.Press(UpgradeTab, "Filter/Stat/Button");
        Assert.False(game.Shows($"Grid/{Mana}/New"));
    }

    [Fact]
    public void The_last_step_pays_only_the_levels_that_are_left_and_the_row_sinks_on_the_next_visit()
    {
        using var game = new HeadlessGame(prepare: call => call.AddUpgrades((Attack, 297)));
        var gold = game.Count(Gold);
        game.Press(Menu, "Upgrade/10", ButtonOf(Attack));

        // With three levels left, a step of ten pays for 298, 299 and 300 only.
        Assert.Equal(gold - PriceOf(Attack, 297, 300), game.Count(Gold));
        // Two parents above Max is the row itself. It keeps the first place while the tab stays
        // open and moves to the end only when the tab is opened again.
        Assert.Equal(0, game.Find($"Grid/{Attack}/State/Max").Parent!.Parent!.SiblingIndex);

        game.Press(UpgradeTab, "Filter/Stat/Button");
        Assert.Equal($"{Attack}", game.Find("StatRoot/ScrollView/Grid").Children[^1].Name);
    }

    [Fact]
    public void No_level_is_taken_while_another_upgrade_or_a_reset_waits_for_its_answer()
    {
        using var game = new HeadlessGame();
        game.Press(Menu);
        game.Network.Delay<WWWUpUpgrade>(seconds: 0.3f);
        game.Tap(ButtonOf(Attack));
        game.Tap(ButtonOf(Health));
        // Tap returns before the late answer. Attack already counts its level, while the tap on
        // health is held back and carried out once the answer is in.
        Assert.Equal((1, 0), (Upgrades.GetLevel(Attack), Upgrades.GetLevel(Health)));
        game.Settle();
        Assert.Equal(1, Upgrades.GetLevel(Health));

        game.Press(UpgradeTab, ButtonOf(GoldFound), "Reset");
        game.Network.Delay<WWWResetUpgrade>(seconds: 0.6f);
        game.Tap(Confirm);
        // Pressed while the reset still waits. The level must not appear, neither now nor after
        // the login.
        game.Press(ButtonOf(GoldFound));
        game.LogInAgain();
        Assert.Equal(0, Upgrades.GetLevel(GoldFound));
    }

    [Fact]
    public void A_slow_drag_from_a_button_scrolls_and_buys_nothing()
    {
        using var game = new HeadlessGame();
        game.Press(Menu);

        // 60 units over 90 frames is less than one unit a frame, so the finger rests on the button
        // for long and must still count as scrolling.
        game.Driver.Drag(game.Find(ButtonOf(Health)), new(0, 60), frames: 90);

        Assert.Equal(0, Upgrades.GetLevel(Health));
    }

    [Fact]
    public void A_lost_answer_pays_once_and_refused_levels_are_taken_back()
    {
        using var game = new HeadlessGame();
        var gold = game.Count(Gold);
        game.Network.LoseAnswer<WWWUpUpgrade>();
        game.Press(Menu, ButtonOf(Attack));
        Assert.Equal(gold - PriceOf(Attack, 0, 1), game.Count(Gold));

        // Empties the purse on the server without a new login, so the client still reckons with
        // its old gold and takes a level that is then refused.
        game.Change(call => call.Purse.Set(Gold, 0));
        game.Press(ButtonOf(Attack));
        game.WaitForMain();
        Assert.Equal((1, 0), (Upgrades.GetLevel(Attack), game.Count(Gold)));
    }

    [Fact]
    public void A_beginner_finds_locked_tabs_no_hidden_row_and_a_slot_that_he_cannot_pay()
    {
        using var game = new HeadlessGame(SampleAccount.New, call => call.Purse.Pay(Gems, call.Purse.Count(Gems)));
        game.Press(Menu, UpgradeTab, "Filter/Altar/Button", "PreSetFilter/2/Lock", Confirm);

        // The toasts come in the order of the presses: first the locked altar tab, then the slot
        // without gems.
        Assert.Equal([Texts.OpensAfter(16), Texts.Get(Texts.NotEnoughToPay)], game.Toasts);
        Assert.True(game.Shows($"Grid/{GoldFound}"));
        Assert.False(game.Shows($"Grid/{BossDamage}"));
        // The client refuses by itself, before a request is sent.
        Assert.Equal(0, game.Network.Count<WWWOpenUpgradeSlot>());
    }

    private static string ButtonOf(int upgradeId) => $"Grid/{upgradeId}/State/Normal/Use/On";

    /// <summary>
    /// Sums the levels above from up to and including to. From 297 to 300 the range starts at 298
    /// and has three entries: 298, 299 and 300. A to below from makes Range throw.
    /// </summary>
    private static long PriceOf(int upgradeId, int from, int to) =>
        Enumerable.Range(from + 1, to - from).Sum(level => TableManager.Require<DesignUpgradeLevel>()
            .GetData(TableManager.Require<DesignUpgrade>().Require(upgradeId)._levelupType, level)!._needItemValue);

    /// <summary>
    /// Picks the currency pill of the power-up points and reads its first active label, the free
    /// points as text, which differ from the count in the purse.
    /// </summary>
    private static string FreePoints(HeadlessGame game) => game.Find("Character/MoneyPosition").AllBelow<AutoCurrency>()
        .Single(pill => pill._designId == PowerUpPoints).Node.AllBelow<UILabel>(activeOnly: true)[0].Text;
}
