/*
 * Plants one fault at a time in a small template, opens it as PopupPlanted and expects
 * ScreenCheck, or the driver, to report it. Planted is the common path: it registers the template,
 * opens the popup and lets Spoil make the changes that markup can't express. Templates without a
 * fault are planted too, to catch false alarms.
 */
namespace Brimoth.Game.Tests;

/// <summary>The check of all screens finds a planted fault of each kind.</summary>
public sealed class ScreenCheckTests
{
    /// <summary>
    /// Left open on purpose: each case adds its own position, if any, and the closing "/&gt;".
    /// </summary>
    private const string Button = """<Button name="Buy" image="button-main" size="200 80" """;

    /// <summary>
    /// Null means that no fault may be found: labels 30 apart don't overlap, and a sprite that lies
    /// between two labels keeps them from counting as overlapping. The same long text in the same
    /// box is "cut off" with fit="clip" and "shrunk to" without it.
    /// </summary>
    [Theory]
    [InlineData("""<Label name="A" text="One"/><Label name="B" text="Two" at="0 30"/>""" + Button + """at="0 200"/>""", null)]
    [InlineData("""<Sprite name="Icon" image="white" size="40"/>""", "Icon: the picture \"no-such\" is missing")]
    [InlineData("""<Label name="A" text="Gold: #0#"/>""", "A: \"Gold: {0}\" has a raw placeholder")]
    [InlineData("""<Label name="A" text="Far too many words for it" size="100 30" fit="clip"/>""", "is cut off")]
    [InlineData("""<Label name="A" text="At the edge" at="350 0"/>""", "is cut off")]
    [InlineData("""<Label name="A" text="Far too many words for it" size="100 30"/>""", "is shrunk to")]
    [InlineData("""<Label name="A" text="One"/><Label name="B" text="Two" at="10 5"/>""", "A: \"One\" overlaps \"Two\"")]
    [InlineData("""<Label text="One"/><Sprite image="white" size="200" depth="1"/><Label text="Two" depth="2"/>""", null)]
    [InlineData(Button + """/><Node name="Glass" hit="300 300"/>""", "Buy: the button lies under")]
    [InlineData(Button + """at="0 700"/>""", "Buy: the button lies outside the frame")]
    [InlineData("""<Button name="Sell" image="button-main" size="200 80"/>""", "Sell: nobody handles the press")]
    public void A_planted_fault_is_named_with_its_node(string elements, string? expected)
    {
        var sample = Planted(elements) with { Account = SampleAccount.New };
        using var game = sample.Play("english");
        var faults = ScreenCheck.Faults(sample, game);
        // The list pattern asks for exactly one fault, so a second one reported for the same
        // template fails the case as well.
        Assert.True(expected is null ? faults is [] : faults is [var fault] && fault.Contains(expected), string.Join('\n', faults));
    }

    [Fact]
    public void A_logged_error_and_a_popup_without_template_or_sample_are_faults()
    {
        // Nothing throws in the sample itself; the logged error alone must make Play fail.
        Assert.Contains("planted", Assert.Throws<DriverException>(() => new Sample("", _ => Log.Error("planted")).Play("english")).Message);
        // Opens the popup without going through Planted, so no template has been added for it.
        Assert.Contains("Planted", Assert.ThrowsAny<Exception>(() => Sample.Open<PopupPlanted>("", _ => { }).Play("english")).Message);
        // PopupPolicy is the counterpart that has a sample and must not be returned.
        Assert.Equal([typeof(PopupPlanted)], ScreenCheck.WithoutSample([typeof(PopupPlanted), typeof(PopupPolicy)]));
    }

    [Fact]
    public void A_press_that_nobody_handles_fails_the_test()
    {
        // The name matters: PopupPlanted handles "Buy" only, so a press on "Sell" is left
        // unhandled.
        using var game = Planted("""<Button name="Sell" image="button-main" size="200 80"/>""").Play("english");
        Assert.Contains(UIButton.Unhandled, Assert.Throws<DriverException>(() => game.Press("Sell")).Message);
    }

    [Fact]
    public void An_unknown_text_of_a_template_is_logged() =>
        Assert.Contains("no text 5.", Assert.Throws<DriverException>(() => Planted("""<Label textId="5"/>""").Play("english")).Message);

    private static Sample Planted(string elements) => Sample.Reach<PopupPlanted>("", game =>
    {
        // The template must be added before the popup is opened from it.
        game.AddTemplate("Popup/", "Prefab_Popup_Planted", $"<Panel>{elements}</Panel>");
        game.Open<PopupPlanted>(popup => popup.Spoil());
    });

    private sealed class PopupPlanted : PopupBase
    {
        /// <summary>
        /// The result tells whether the press was handled.
        /// </summary>
        public override bool Message(UIButton btn) => btn.Node.Name == "Buy";

        /// <summary>What no template may say, but code can do.</summary>
        public void Spoil()
        {
            // Changes nothing in templates without a node named "Icon".
            Node.Child("Icon")?.Require<UISprite>().Image = "no-such";
            // "Gold: #0#" becomes "Gold: {0}"; texts without the marker stay as they are.
            Node.AllBelow<UILabel>().ForEach(label => label.Text = label.Text.Replace("#0#", "{0}"));
        }
    }
}
