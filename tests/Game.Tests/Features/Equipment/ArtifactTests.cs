/*
 * Plays the artifact tab: summoning, levelling, grading up, splitting and raising the cap.
 * ArtifactSamples.OpenTab brings up the tab, cards are pressed by the id of their equipment row,
 * and results come from the purse counts, EquipmentManager and the labels. Item ids and card names
 * differ, so 2101 is card 1101.
 */
namespace Brimoth.Game.Tests;

public sealed class ArtifactTests
{
    private const int FirstOrb = 2101;
    private const int SecondOrb = 2104;

    [Fact]
    public void A_summoned_artifact_appears_on_its_card_and_can_be_levelled()
    {
        int[] orbs = [.. Enumerable.Range(FirstOrb, 12)];
        // With all twelve orbs removed, the one whose count is above zero afterwards must be the
        // summoned one.
        using var game = new HeadlessGame(prepare: call => call.RemoveGear(orbs));
        ArtifactSamples.OpenTab(game);

        game.Press("ArtifactRoot/GachaRoot/ButtonGrid/Buy1Button", "Controls/ButtonGrid/Close");
        var orb = Assert.Single(orbs, id => game.Count(id) > 0);
        var card = $"{TableManager.Require<DesignEquipment>().FindDataFromItemId(orb)!._id}";
        Assert.StartsWith("1/", game.Text($"{card}/On/EquipmentCount/Count"));
        var level = EquipmentManager.Instance.GetEquipmentLevel(orb);
        game.Press(card, "LvUpBtn");

        game.LogInAgain();
        // The count is still 1, so levelling took no copy.
        Assert.Equal((1, level + 1), (game.Count(orb), EquipmentManager.Instance.GetEquipmentLevel(orb)));
    }

    [Fact]
    public void An_artifact_is_levelled_graded_up_and_split()
    {
        using var game = new HeadlessGame(prepare: call =>
        {
            call.Purse.Set(FirstOrb, 9);
            call.RemoveGear(SecondOrb);
        });
        ArtifactSamples.OpenTab(game);

        game.Press("1101", "LvUpBtn", "GradeUpBtn", "Upgrade", "EquipmentUpgrade/Close");
        // Four copies make one of the next grade: 9 become two new orbs with 1 left over.
        Assert.Equal((1, 2), (game.Count(FirstOrb), game.Count(SecondOrb)));
        Assert.Equal("2/4", game.Text("1102/On/EquipmentCount/Count"));
        // Right turns to the second orb and CountLeft lowers the split from two copies to one.
        // That copy returns three of the first orb, so 1 becomes 4.
        game.Press("Header/Right", "DivideBtn", "CountLeft", "OK");
        Assert.Equal("4/4", game.Text("1101/On/EquipmentCount/Count"));

        game.LogInAgain();
        Assert.Equal((4, 1, 2), (game.Count(FirstOrb), game.Count(SecondOrb), EquipmentManager.Instance.GetEquipmentLevel(FirstOrb)));
    }

    [Fact]
    public void The_cap_of_an_artifact_is_raised_and_close_takes_the_panel_before_the_hub()
    {
        using var game = new HeadlessGame(prepare: call => call.SetGearLevel(FirstOrb, 10));
        ArtifactSamples.OpenTab(game);

        // Level 10 is the cap here, so the level-up to 11 works only after Expand.
        game.Press("1101", "ExpandBtn", "Expand", "LvUpBtn", "Collection/Close");

        Assert.Equal(11, EquipmentManager.Instance.GetEquipmentLevel(FirstOrb));
        Assert.Equal((true, false), (game.IsOpen<PopupCollection>(), game.Shows("EquipmentDetailInfo")));
    }

    /// <summary>A bonus to a share tells what becomes of it: so it did in the steps before.</summary>
    [Fact]
    public void All_bonuses_at_the_cap_are_single_values()
    {
        const int HealingOrb = 2105;
        using var game = new HeadlessGame(prepare: call => call.SetGearLevel(HealingOrb, 10));
        ArtifactSamples.OpenTab(game);
        game.Press("1106");

        var values = game.Find("HaveStat").AllBelow<UILabel>(activeOnly: true).ConvertAll(label => label.Text);
        Assert.Contains("Healing per second", values);
        // An arrow would mean a value shown as a change from one number to another.
        Assert.DoesNotContain(values, value => value.Contains('>'));
    }

    [Theory]
    [InlineData("1104", true, false)]
    [InlineData("1105", false, true)]
    public void The_arrows_stay_within_a_family(string card, bool hasLeft, bool hasRight)
    {
        using var game = new HeadlessGame();
        ArtifactSamples.OpenTab(game);

        game.Press(card);

        Assert.Equal((hasLeft, hasRight), (game.Shows("Header/Left"), game.Shows("Header/Right")));
    }
}
