/*
 * Shows the shared controls for choosing and comparing, filled with fixed sample values. All
 * sections are created first, then each control is found by its type and set up. The callbacks are
 * empty, so a choice has no effect outside the control.
 */
namespace Brimoth;

/// <summary>The shared pieces that choose a count, a page, a preset or a step of growth.</summary>
public sealed class ToolkitChoicesPage : KitPage
{
    protected override void Fill(Node root)
    {
        Section(root, "Count and page", 180, """
            <Use template="Common/CountSlider" name="Count" at="0 36"/>
            <Use template="Common/Pager" name="Pager" at="0 -56"/>
            """);
        Section(root, "Presets", 120, """<Use template="Common/PresetBar" name="Presets"/>""");
        Section(root, "Before and after", 400, """<Use template="Common/BeforeAfter" name="Growth"/>""");
        // The step is inactive because it is only the pattern from which the grid's tiles are
        // made.
        Section(root, "Reward steps", 190, """
            <Grid name="Steps" cell="152 184" pivot="Center"/>
            <Use template="Common/RewardStep" name="Step" active="0"/>
            """);
        Add(root, """<Use template="Common/Notice" icon="icon-battle" y="-560"><Set node="AniRoot/Caption" text="Team power"/><Set node="AniRoot/Detail" text="+ 1.2K"/></Use>""");

        // GetBelow searches by type, not by name, so a second slider on this page would make it
        // unclear which one is meant.
        root.GetBelow<CountSlider>()!.Init(12, _ => { }, first: 8);
        root.GetBelow<Pager>()!.Show(2, 5, _ => { });
        root.GetBelow<PresetBar>()!.Init(3, slot => $"Bosses [{slot}]", _ => { }, rename: () => { });
        ShowGrowth(root.GetBelow<BeforeAfter>()!);
        RewardState[] states = [RewardState.Taken, RewardState.Ready, RewardState.Waiting];
        // Index pairs each state with its place from 0: day 1 is taken, day 2 ready and day 3
        // waiting.
        root.RequireBelow("Steps").FillGrid("", root.RequireBelow("Step"), states.Index(), (tile, day) =>
            tile.Require<RewardStep>().Show($"Day {day.Index + 1}", new(ItemIds.PaidGems, 100), day.Item, _ => { }));
    }

    /// <summary>
    /// Compares a violet card with a gold one, as indexes 3 and 4 stand for these grades, and adds
    /// captions, a chance of 62.5% and two costs.
    /// </summary>
    private static void ShowGrowth(BeforeAfter growth)
    {
        growth.ShowCards(
            holder => ItemCard.Add(holder, SampleItems.Make(3), false, false), holder => ItemCard.Add(holder, SampleItems.Make(4), false, false));
        growth.ShowCaptions("+4", "+5");
        growth.ShowChance(0.625);
        growth.ShowCosts([new(ItemIds.Gold, 500), new(ItemIds.RedStone, 3)]);
    }
}
