/*
 * Builds tabs, gauges, sliders, checks and price buttons from the shared templates and wires them
 * up so they react. Fill first creates all sections, then finds the named nodes in them and
 * attaches texts, handlers and components. The names in the templates and in the lookups must
 * therefore stay the same.
 */
namespace Brimoth;

/// <summary>Controls that work: tabs, gauges, sliders, choices, prices.</summary>
public sealed class ControlsPage : KitPage
{
    protected override void Fill(Node root)
    {
        Section(root, "Tabs", 80, """
            <Node name="Tabs">
              <Use template="Common/Tab" name="Weapons" at="-254 8"/><Use template="Common/Tab" name="Armour" at="-92 8"/>
              <Use template="Common/Tab" name="Relics" at="70 8"><Set node="NotOpen" active="1"/></Use>
            </Node>
            <Sprite image="tab-line" size="664 4" at="0 -26"/>
            """);
        Section(root, "Gauges", 160, """
            <Use template="Common/Bar" kind="health" at="-190 50" value="0.72"/><Use template="Common/Bar" kind="mana" at="90 50" value="0.5"/>
            <Use template="Common/Bar" kind="experience" at="-190 8" value="0.62"/><Use template="Common/Bar" name="Filling" at="90 8"/>
            <Use template="Common/Slider" name="Chosen" at="-150 -48" value="0.6"/><Label name="Value" look="count" size="80 30" at="70 -48"/>
            """);
        Section(root, "Choices and prices", 130, """
            <Use template="Common/Check" name="Check" at="-280 0" text="0"/><Use template="Common/Check" name="Toggle" kind="toggle" at="-170 0"/>
            <Use template="Common/Button_Cost" name="Buy" at="20 0"/><Use template="Common/Button_Cost" kind="confirm" name="Up" at="244 0" size="180 96"/>
            """);

        var tabs = root.RequireBelow("Tabs");
        foreach (var tab in tabs.Children)
        {
            // A tab can hold several labels, one for each state, so all of them get the name of
            // its node.
            foreach (var label in tab.AllBelow<UILabel>())
            {
                label.Text = tab.Name;
            }
        }

        // Comes after the labels are set and the tabs exist, as the group works on the children of
        // this node.
        tabs.Add<RadioGroup>().Init(0, null, isImmediate: true, defaultSelect: true);
        var chosen = root.RequireBelow("Chosen").Require<UISlider>();
        var value = root.RequireBelow("Value").Require<UILabel>();
        chosen.Changed = slider => value.Text = $"{slider.Value:P0}";
        // Called once by hand, because the label has no text until the slider reports a change;
        // 0.6 gives 60 percent.
        chosen.Changed(chosen);
        foreach (var name in (string[])["Check", "Toggle"])
        {
            var button = root.RequireBelow(name).Require<UIButton>();
            button.Click = Switch;
            // Runs once before any click, so On and Off start as opposites whatever the template
            // shows.
            Switch(button);
        }

        foreach (var name in (string[])["Buy", "Up"])
        {
            var button = root.RequireBelow(name);
            button.Require<UILabel>("Label").Text = name == "Buy" ? "Summon" : "Level up";
            ResManager.SetAtlas(button.Require<UISprite>("Cost/Icon"), TableManager.Require<DesignItem>().GetData(ItemIds.Gold));
            button.Require<UILabel>("Cost/Count").Text = "12.5K";
        }

        // The bar has no value in the template; the gauge fills it to 14 of 20, or 70 percent.
        // Label and data are set before the start.
        var gauge = IncreaseGauge.Add(root.RequireBelow("Filling"));
        gauge.SetLabel(gauge.Node.Require<UILabel>("Label"));
        gauge.AddData(new IncreaseGaugeData { _end = 14, _max = 20 });
        gauge.StartIncrease();
    }

    /// <summary>
    /// Flips On, then reads its new state to set Off, so exactly one of the two is active
    /// afterwards. With On hidden, a click shows On and hides Off.
    /// </summary>
    private static void Switch(UIButton button)
    {
        var on = button.Node.Require("On");
        on.SetActive(!on.ActiveSelf);
        button.Node.Require("Off").SetActive(!on.ActiveSelf);
    }
}
