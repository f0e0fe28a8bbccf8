namespace Brimoth.Game.Tests;

/// <summary>A game that plays on by itself under the sleep cover.</summary>
public sealed class SleepTests
{
    private const int StoryStage = 10;

    [Fact]
    public void Stories_and_offers_wait_for_the_player_to_wake_the_game()
    {
        using var game = SampleBattle.Start(StoryStage - 1, prepare: call => call.SetLevel(20));
        Option.SetOption(Option.OptionType.ShopProductPopupTime, "");
        SleepMode.Instance.SetSleepMode(true);
        game.EnterStage(StoryStage);
        game.Until(() => game.Battle!.IsPlaying, "the fight begins without a story");
        game.Wait(10);
        Assert.False(PopupManager.Instance.IsAnyScreenOpen());

        SleepMode.Instance.SetSleepMode(false);
        game.Press("Scenario_TreasureRoom/Skip");
        game.Popup<PopupShopProductPopup>();
        game.Until(() => game.Battle!.IsPlaying, "the fight goes on");
        Assert.True(game.OnServer(call => call.Account.Find((int)ClientSave.eType.StageScenario + StoryStage)?._value == "1"));
    }
}
