namespace Brimoth.Game.Tests;

public sealed class ItemBagTests
{
    [Fact]
    public void The_bag_lists_what_is_owned_and_leads_to_where_more_of_it_drops()
    {
        const int wood = Herbs + 1;
        using var game = new HeadlessGame(prepare: call => call.Purse.Set(wood, 0));
        game.EnterStage(2);
        game.Press("TopMenu/Menu", "MenuList/Grid/Bag");
        Assert.Equal((true, false), (game.Shows($"Grid/{Herbs}"), game.Shows($"Grid/{wood}")));

        game.Press($"Grid/{Herbs}");
        Assert.Contains("monsters", game.Text("TopInfo/Source"));
        game.Press("StageMove");
        game.Until(() => game.Battle?._designStage._id == 1, "the stage of the herbs is entered");
    }
}
