namespace Brimoth.Game.Tests.Features;

public sealed class ArtifactTests
{
    private const int FirstOrb = 2101;
    private const int SecondOrb = 2104;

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
        Assert.Equal((1, 2), (game.Count(FirstOrb), game.Count(SecondOrb)));
        game.Press("Header/Right", "DivideBtn", "CountLeft", "OK");

        game.LogInAgain();
        Assert.Equal((4, 1, 2), (game.Count(FirstOrb), game.Count(SecondOrb), EquipmentManager.Instance.GetEquipmentLevel(FirstOrb)));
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
