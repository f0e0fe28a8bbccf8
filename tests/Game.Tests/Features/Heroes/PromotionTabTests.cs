/*
 * Takes the promotion tab through a won fight, a closed rank and the end of the ranks. A rank is
 * won in a battle, after which the game returns to the tab; the tab then opens on the next rank to
 * earn, or on the last if none is left.
 */
namespace Brimoth.Game.Tests;

public sealed class PromotionTabTests
{
    /// <summary>It costs nothing: the gold is gone into the training for it.</summary>
    [Fact]
    public void A_won_promotion_leads_back_to_its_tab_and_its_bonus_counts()
    {
        using var game = WorldPlay.Start(static call => call.Purse.Set(Gold, 0));
        var attack = HeroBanner.GetHero().GetAttack();
        game.Press("Menu/Character", "Filter/Promotion/Button");
        Assert.Equal("Attack +5%", game.Text("ClearReward/Grid"));
        Assert.False(game.Shows("StageSelect/Left"));

        game.Press("StartBtn/On");
        game.Press("BattleStart");
        // The fight plays itself from here; the result must appear within 120 seconds of game
        // time.
        game.Fights = true;
        game.Popup<PopupBattleResult>(seconds: 120);
        game.Wait(3);
        game.Back();

        game.Popup<PopupCharacter>(seconds: 20);
        game.Settle();
        // Right after the win the tab still shows the rank just earned, without a start button.
        // Only after the login does it open on the following one.
        Assert.Equal("Candle bearer", game.Text("StageSelect"));
        Assert.True(game.Shows("ClearLabel"));
        Assert.False(game.Shows("StartBtn"));

        game.LogInAgain();
        Assert.True(HeroBanner.GetHero().GetAttack() > attack);
        game.Press("Menu/Character", "Filter/Promotion/Button");
        Assert.Equal("Lamplighter", game.Text("StageSelect"));
    }

    /// <summary>
    /// One step right leads to a rank that is not open yet. The new account lacks the stage, while
    /// the advanced one is held back only by the rank before.
    /// </summary>
    [Theory]
    [InlineData(SampleAccount.New, "Clear stage 2-6 of Deep Forest first")]
    [InlineData(SampleAccount.Advanced, "Earn the previous rank first")]
    public void A_closed_rank_says_why_and_has_no_button(SampleAccount account, string reason)
    {
        using var game = new HeadlessGame(account);
        game.Press("Menu/Character", "Filter/Promotion/Button", "StageSelect/Right");

        Assert.Equal(reason, game.Text("ConditionLabel"));
        // Looks for active buttons only, since a hidden one may remain in the tree.
        Assert.Empty(game.Find("StartBtn").AllBelow<UIButton>(activeOnly: true));
    }

    [Fact]
    public void With_all_ranks_earned_the_last_is_shown()
    {
        // Clears the promotion stages on the account before the game starts, so no fight is
        // needed.
        using var game = new HeadlessGame(prepare: call => call.ClearStages(PromotionWorld));
        game.Press("Menu/Character", "Filter/Promotion/Button");

        Assert.Equal("Star warden", game.Text("StageSelect"));
        Assert.False(game.Shows("StageSelect/Right"));
    }
}
