/*
 * Tries four components, each in its own section: a repeating sequence of animations, an outline
 * around a collider, a card that can be dragged, and a camera that fits a wide design. Each method
 * first creates its nodes from a template and then finds them by name to add or start the
 * component.
 */
namespace Brimoth;

/// <summary>Components that templates may use, and no screen does so far.</summary>
public sealed class SparePartsPage : KitPage
{
    /// <summary>
    /// Played in this order in each round.
    /// </summary>
    private static readonly string[] States = ["run", "attack", "victory"];

    public override float Seconds => 0.9f;

    protected override void Fill(Node root)
    {
        ShowSequence(root);
        ShowOutline(root);
        ShowDrag(root);
        ShowFitting(root);
    }

    private void ShowSequence(Node root)
    {
        Section(root, "A sequence of states", 240, """<Rig name="Dancer" rig="Spine/Character/Knight" at="0 -100"/>""");
        // Play is its own callback and gets the figure back, so it needs no captured state and can
        // be static.
        Play(root.RequireBelow("Dancer"));

        // A sequence removes itself after its callback, so each round is a new one.
        static void Play(Node figure) => AnimatorSequence.Add(figure).PlaySequence(States, Play);
    }

    private void ShowOutline(Node root)
    {
        Section(root, "The bounds of a collider", 240, """
            <Sprite name="Turned" image="card-gold" size="140" rotate="30" hit=""/>
            <Node name="Outline"/>
            """);
        // The outline is drawn from the collider of the turned card, so that sprite needs its hit
        // attribute.
        root.RequireBelow("Outline").Add<DrawBoxLine>().DrawLine(root.RequireBelow("Turned").Require<Collider>());
    }

    private void ShowDrag(Node root)
    {
        Section(root, "Drag the hero onto the seat", 260, """
            <Node name="Hero" at="-180 -40"/>
            <Sprite name="Seat" image="card-empty" size="150" at="180 30" hit=""/>
            <Label name="Dropped" look="text" size="300 30" at="180 -70"/>
            """);
        // The first row of the table serves as the hero; its level is set before the card is made
        // from it.
        var hero = TableManager.Require<DesignCharacter>()._data[0].GetCharacter();
        hero._level = 1;
        var card = CharacterCard.Add(root.RequireBelow("Hero"), hero);
        // The label stays empty until a drop is reported, and then names the target.
        DragAndDropCard.Add(card.Node).SetCallback((_, target) => root.RequireBelow("Dropped").SetText("", $"Dropped on: {target}"));
    }

    private void ShowFitting(Node root)
    {
        Section(root, "A design twice as wide, fitted", 240, """
            <Node name="Wide">
              <Add class="MultiScaleCamera" desiredWidth="1440" scalePolicy="FIXED_WIDTH"/>
              <Sprite image="panel" size="1400 400"><Label look="huge" text="1400 x 400" depth="1"/></Sprite>
            </Node>
            """);
        // The design is 1440 wide, twice the page's 720. At half size the panel takes 700 by 200
        // and fits the section's height of 240.
        root.RequireBelow("Wide").Require<MultiScaleCamera>().Set2();
    }
}
