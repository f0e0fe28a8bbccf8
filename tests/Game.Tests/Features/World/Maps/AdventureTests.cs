/*
 * Plays adventure worlds from the stage list and checks what a stage costs, which stages can be
 * started and when the sweep is offered. Open walks through the menu to the list of one world, and
 * each test then reads the stage marks and buttons there.
 */
namespace Brimoth.Game.Tests;

public sealed class AdventureTests
{
    /// <summary>
    /// The sweep is missing before the win and usable after it. The win costs exactly one ticket,
    /// and the sweep then has to take more tickets and bring herbs. The login shows that the
    /// progress is saved.
    /// </summary>
    [Fact]
    public void A_win_costs_a_ticket_and_reopens_the_list_on_the_next_stage_with_the_sweep()
    {
        using var game = new HeadlessGame();
        WorldPlay.StrengthenFor(AdventureWorld, 1);
        var tickets = game.Count(AdventureTicket);
        Open(game, AdventureWorld);
        Assert.Single(game.Find("AdventureMap/MoneyPosition").Children);
        Assert.False(game.Shows("SweepBtn"));

        game.Press("StartBtn/On", "BattleStart");
        game.FightUntil<PopupBattleResult>();
        game.WaitForMain();

        Assert.True(game.IsOpen<PopupAdventureStageInfo>());
        Assert.True(game.Shows("Grid/1/Clear") && game.Shows("Grid/2/Select") && game.Shows("Grid/3/Close"));
        Assert.Equal(tickets - 1, game.Count(AdventureTicket));

        var herbs = game.Count(Herbs);
        game.Press("Buttons/SweepBtn", "Btn/SweepBtn");
        Assert.True(game.Count(AdventureTicket) < tickets - 1 && game.Count(Herbs) > herbs);

        game.LogInAgain();
        Open(game, AdventureWorld);
        Assert.True(game.Shows("Grid/2/Select"));
    }

    /// <summary>
    /// Each failing case lacks one condition: the first stage without a ticket, or a ticket for a
    /// stage that is not open yet.
    /// </summary>
    [Theory]
    [InlineData(1, 1, true)]
    [InlineData(1, 0, false)]
    [InlineData(2, 1, false)]
    public void Only_an_open_stage_that_can_be_paid_starts(int stage, int tickets, bool canStart)
    {
        using var game = new HeadlessGame(prepare: call => call.Purse.Set(AdventureTicket, tickets));
        Open(game, AdventureWorld);

        game.Press($"Grid/{stage}/Button");

        Assert.Equal((canStart, !canStart), (game.Shows("StartBtn/On"), game.Shows("StartBtn/Off")));
    }

    [Fact]
    public void A_world_with_a_limit_has_no_sweep_and_refuses_a_stage_that_is_used_up()
    {
        using var game = new HeadlessGame(prepare: call =>
        {
            call.ClearStages(IcicleKeepWorld);
            // All stages are cleared, so the list selects the last one. Its record is the one that
            // is set to three plays, which uses up the limit.
            call.Account.Get<GetStageAck>()._list.FindLast(record => record._worldId == IcicleKeepWorld)!._playCount = 3;
        });
        Open(game, IcicleKeepWorld);
        Assert.True(game.Shows("Grid/8/Select"));
        Assert.False(game.Shows("SweepBtn") || game.Shows("1stReward"));

        game.Press("StartBtn/On");

        // The start button can still be pressed, but it only shows the notice and does not go on
        // to the choice of skills.
        Assert.Equal([Texts.Get(Texts.ClearLimit)], game.Toasts);
        Assert.False(game.IsOpen<PopupStageInfo_SkillSelect>());
    }

    private static void Open(HeadlessGame game, int worldId) => game.Press("Menu/World", "Adventure/Adventure", $"WorldRoot/{worldId}");
}
