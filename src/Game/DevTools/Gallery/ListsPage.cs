/*
 * Shows a text field and a scrolling list of 24 made-up rows. The rows are joined into one string
 * of markup and set into the grid's template, so they exist as soon as the section does, and the
 * grid is then told to lay them out.
 */
namespace Brimoth;

/// <summary>What scrolls, and what is typed.</summary>
public sealed class ListsPage : KitPage
{
    /// <summary>
    /// Sprite names within Icon/Items; the rows take them in turn and start over after the last.
    /// </summary>
    private static readonly string[] Icons = ["sword", "trophy", "bow", "potion-red", "ring", "crown", "boots", "helmet"];

    protected override void Fill(Node root)
    {
        Section(root, "Input", 80, """
            <Input name="Name" image="panel-inner" size="420 64" at="-120 0" hint="Name of your guild" limit="16">
              <Label name="Label" look="text-large" size="380 40" align="left" depth="1"/>
            </Input>
            """);
        // Counting starts at 1, so row 1 shows the trophy and row 8 the sword. Every third row has
        // a gold card.
        var rows = string.Concat(Enumerable.Range(1, 24).Select(i => $"""
            <Button name="{i}" image="panel" size="632 104" drag="1">
              <Sprite image="card-{(i % 3 == 0 ? "gold" : "sky")}" size="84" at="-256 2" depth="1"/>
              <Sprite image="Icon/Items:{Icons[i % Icons.Length]}" size="60" at="-256 2" depth="2"/>
              <Label look="text-large" text="Treasure {i}" align="left" at="-196 14" depth="3"/>
              <Label look="note" text="found while you were away" align="left" at="-196 -18" depth="3"/>
              <Label look="count" text="x{i * 7}" align="right" at="290 0" depth="3"/>
            </Button>
            """));
        // The grid starts at 386, half the view's 884 less half a cell of 112, so that the first
        // row meets the upper edge.
        Section(root, "List", 900, $"""
            <Sprite image="panel-inner" size="664 900"/>
            <Scroll name="List" depth="1" size="656 884">
              <Grid name="Grid" cell="632 112" direction="vertical" pivot="Top" at="0 386">{rows}</Grid>
            </Scroll>
            """);
        root.RequireBelow("Grid").Require<UIGrid>().Reposition();
    }
}
