namespace Brimoth.Game.Tests;

public sealed class ItemBagTests
{
    [Fact]
    public void The_bag_lists_what_is_owned_and_leads_to_where_more_of_it_drops()
    {
        const int wood = Herbs + 1;
        const int woodStage = 7;
        using var game = new HeadlessGame(prepare: call => call.Purse.Set(Herbs, 0));
        game.Press("TopMenu/Menu", "MenuList/Grid/Bag");
        Assert.Equal((false, true), (game.Shows($"Grid/{Herbs}"), game.Shows($"Grid/{wood}")));

        SampleBattle.Strengthen(TableManager.Require<DesignStage>().Require(woodStage)._minBattlePoint);
        game.Press($"Grid/{wood}");
        Assert.Contains("monsters", game.Text("TopInfo/Source"));
        game.Press("StageMove");
        game.Until(() => game.Battle?._designStage._id == woodStage, "the stage is entered");
    }
}
