/*
 * Checks how node files become trees of nodes with components, and what is logged when they can't.
 * The constructor writes the atlas and the style that the templates draw on; each test then writes
 * its own files and opens one by name. Templates are looked up by file name alone, so
 * "Common/Button_Main" finds Button_Main.node. Faults in a file must not stop it from opening: the
 * tests look for a line in the log and for what was built all the same.
 */
using System.Numerics;

namespace Brimoth.Engine.Tests;

public sealed class TemplateTests : IDisposable
{
    private readonly TestApp _test = new();

    public TemplateTests()
    {
        _test.WriteAtlas("Common");
        _test.Write("Style.node", """
            <Style atlas="Common/Common">
              <Color name="Ink" value="2A2140"/>
              <Look name="title" color="Ink" font="40" align="left"/>
            </Style>
            """);
    }

    public void Dispose() => _test.Dispose();

    [Fact]
    public void A_screen_reads_as_written()
    {
        // Width has a default and cost has none, so each use must give a cost, if only an empty
        // one. The star in a size stands for the parent's width.
        _test.Write("Button_Main.node", """
            <Button params="width=200 cost" image="box" size="{width} 80">
              <Label name="Label" text="Go" size="* 30"/>
              <Label name="Cost" when="{cost}" text="{cost}"/>
            </Button>
            """);
        _test.Write("Popup.node", """
            <Panel depth="3">
              <Sprite name="Bg" image="box" size="640 800" at="0 40">
                <Button name="Close" image="dot" size="60" anchor="top-right" at="-12 -8"/>
                <Row name="Buttons" anchor="bottom" at="0 24" gap="16">
                  <Use template="Common/Button_Main" name="Yes" cost="" depth="7"><Set node="Label" text="Yes"/></Use>
                  <Node name="Gone" size="900 10" active="0"/>
                  <Use template="Common/Button_Main" name="No" cost="50" width="100"/>
                </Row>
              </Sprite>
              <Label name="Title" look="title" size="300 50"/>
              <Add class="Target" _time="3" Aim="#Bg/Close" names="a, b" kind="Vertical"/>
            </Panel>
            """);
        var popup = _test.Open("Popup");

        Assert.Empty(_test.Log.Lines);
        Assert.Equal("Popup", popup.Name);
        Assert.Equal(3, popup.Get<UIPanel>()!.Depth);
        var sprite = popup.Path("Bg")!.Get<UISprite>()!;
        // No type is written in the file: the picture "box" has borders, and that makes the sprite
        // sliced.
        Assert.Equal((SpriteType.Sliced, 640, 800), (sprite.Type, sprite.Width, sprite.Height));
        // Positions are centres relative to the parent's centre: half of 640, less the offset of
        // 12, less half the button's 60.
        Assert.Equal(new Vector3(320 - 12 - 30, 400 - 8 - 30, 0), popup.Path("Bg/Close")!.Position);

        // A row of 200 + 16 + 100 units, 80 high, 24 above the lower edge.
        Assert.Equal(new Vector3(0, -400 + 24 + 40, 0), popup.Path("Bg/Buttons")!.Position);
        // The row is 316 wide and starts at -158: Yes is centred at -158 + 100 = -58, No at -158 +
        // 216 + 50 = 108. The inactive node, 900 wide, takes no room.
        Assert.Equal([-58f, 108f], new[] { "Yes", "No" }.Select(n => popup.Path($"Bg/Buttons/{n}")!.Position.X));
        Assert.Equal("Yes", popup.Path("Bg/Buttons/Yes/Label")!.Get<UILabel>()!.Text);
        // Depth is no parameter of the template, so it goes to the template's root node.
        Assert.Equal(7, popup.Path("Bg/Buttons/Yes")!.Get<UISprite>()!.Depth);
        // An empty cost makes the "when" fail, and the label is not built at all.
        Assert.Null(popup.Path("Bg/Buttons/Yes/Cost"));
        Assert.Equal(100, popup.Path("Bg/Buttons/No/Label")!.Get<UILabel>()!.Width);
        var title = popup.Path("Title")!.Get<UILabel>()!;
        Assert.Equal((40, TextAlign.Left, 0x2A / 255f), (title.FontSize, title.Align, title.Color.R));
        var target = popup.Get<Target>()!;
        // Attributes of Add are turned into the member's type: a number, a node found by its path
        // after "#", and an enum value by name.
        Assert.Equal((3, popup.Path("Bg/Close"), Direction.Vertical), (target.Time, target.Aim, target.Kind));
        Assert.Equal(["a", "b"], target.Names);
    }

    [Theory]
    [InlineData("<Panel>\n<Sprite image='no'/>\n</Panel>", "T.node(2): there is no image \"no\" in \"Common/Common\"")]
    [InlineData("<Panel>\n<Wheel/>\n</Panel>", "T.node(2): there is no element Wheel")]
    [InlineData("<Panel>\n<Rig rig='Spine/Nobody'/>\n</Panel>", "T.node(2): there is no rigfile \"Spine/Nobody\"")]
    [InlineData("<Panel>\n\n<Use template='Common/Nothing'/></Panel>", "T.node(3): there is no template \"Common/Nothing\"")]
    [InlineData("<Panel>\n<Sprite>\n</Panel>", "T.node(3): ")]
    [InlineData("<Panel>\n<Use template='Common/T'/></Panel>", "it uses itself")]
    public void What_is_wrong_is_logged_with_its_line_and_shown(string text, string message)
    {
        _test.Write("T.node", text);
        var node = _test.Open("T");
        // Single also makes sure that one mistake does not bring further lines after it.
        Assert.Contains(message, Assert.Single(_test.Log.Lines), StringComparison.Ordinal);
        // A missing sprite has to stand in the tree even where the file is not well formed or uses
        // itself, so that the fault is seen on screen.
        Assert.True(node.GetBelow<UISprite>()!.IsMissing);
    }

    [Fact]
    public void A_missing_parameter_is_logged_where_the_template_is_used()
    {
        _test.Write("Piece.node", """<Node params="at='0 40' cost" at="{at}"/>""");
        _test.Write("T.node", "<Panel>\n\n<Use template='Common/Piece'/></Panel>");

        // The default of "at" is quoted because it holds a blank. The piece is built despite the
        // missing cost, and takes its template's name as it is given none.
        Assert.Equal(40, _test.Open("T").Child("Piece")!.Position.Y);
        Assert.Contains("T.node(3): Piece needs a value for \"cost\"", Assert.Single(_test.Log.Lines), StringComparison.Ordinal);
    }

    [Fact]
    public void What_a_node_does_not_know_is_logged_and_the_rest_stands()
    {
        _test.Write("T.node", "<Sprite image='dot' widht='3' depth='x'><Add class='Nobody'/><Set node='Away'/></Sprite>");
        var sprite = _test.Open("T").Get<UISprite>()!;
        // One line each for the misspelt attribute, the depth that is no number, the unknown class
        // and the Set without a target.
        Assert.Equal(4, _test.Log.Lines.Count);
        // As the misspelt width is ignored, the sprite takes the 10 of its picture.
        Assert.Equal((10, false), (sprite.Width, sprite.IsMissing));
    }

    private sealed class Target : Component
    {
        /// <summary>
        /// Written by the template through the attribute "_time", under its exact name and although
        /// it is private. The initial 1 differs from the 3 in the file, so the test can tell that
        /// it was set.
        /// </summary>
        private int _time = 1;

        public int Time => _time;

        public Node? Aim { get; set; }

        public Direction Kind { get; set; }

        public List<string> Names { get; set; } = [];
    }
}
