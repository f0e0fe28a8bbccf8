/*
 * Shows price buttons, tabs, reward rows and an empty list, all filled from code. The templates
 * are created first; then a grid makes one button per entry of States, and ShowTabs fills two
 * kinds of tab bar with the same data. Gold goes into the global inventory before that, so the
 * owned amount is there when the buttons are filled.
 */
namespace Brimoth;

/// <summary>Price buttons in every state, tabs from data, rewards, and an empty list.</summary>
public sealed class ToolkitPricesPage : KitPage
{
    /// <summary>
    /// One action per button. Nine entries at three per line make three rows of 100, which is
    /// exactly the section's height of 300; a tenth needs a taller section.
    /// </summary>
    private static readonly Action<PriceButton>[] States =
    [
        button => button.Show(ItemIds.Gold, 12400),
        button => button.Show(ItemIds.PaidGems, 3000),
        button => button.Show([new(ItemIds.Gold, 500), new(ItemIds.PaidGems, 20)]),
        button => button.ShowFree(),
        button => button.ShowAd(2, 3),
        button => button.ShowOff(),
        button => button.ShowMax(),
        button => button.ShowSoldOut(),
        button =>
        {
            // Set before Show, so that the price is written with the owned amount in mind.
            button._showsOwned = true;
            button.Show(ItemIds.Gold, 900);
        },
    ];

    protected override void Fill(Node root)
    {
        // This is the inventory of the whole program, so the gold stays there after the page is
        // gone.
        Global.Instance._inventory.Add(new ItemMoney { _designId = ItemIds.Gold, _count = 84200 });
        Section(root, "Prices", 300, """
            <Grid name="Prices" cell="228 100" perLine="3" pivot="Center"/>
            <Use template="Common/Button_Price" name="Price" size="216 88" active="0"/>
            """);
        Section(root, "Tabs from data", 170, """
            <Use template="Common/Tabs" name="Icons" at="0 40"/>
            <Node at="0 -44"><Use template="Common/TabStrip" name="Strip"/></Node>
            """);
        Section(root, "Rewards", 240, """
            <Use template="Common/Rewards" name="Few" at="0 50"/>
            <Use template="Common/Rewards" name="Many" at="0 -70"/>
            """);
        // The sections now reach down to -590, and the background ends at -640, so there is no
        // room for another.
        Section(root, "Empty list", 300, """<Use template="Common/List" name="List" size="696 280"/>""");

        root.RequireBelow("Prices").FillGrid("", root.RequireBelow("Price"), States, (button, show) =>
        {
            button.SetText("", "Level up");
            // Runs after the caption is set, so whatever the state writes comes last.
            show(button.Require<PriceButton>());
        });
        ShowTabs(root.RequireBelow("Icons").Require<TabBar>(), hasIcons: true);
        // In the strip the tab bar sits on the child named Filter, not on the strip's own node.
        ShowTabs(root.RequireBelow("Strip").Require<TabBar>("Filter"), hasIcons: false);
        root.RequireBelow("Few").Require<RewardRow>().ShowWithFirstClear([new(ItemIds.PaidGems, 150)], [new(ItemIds.Gold, 12000), new(ItemIds.RedStone, 3)]);
        // Eight rewards with counts from 1 to 8, against three in the row above.
        root.RequireBelow("Many").Require<RewardRow>().Show(Enumerable.Range(0, 8).Select(i => new ItemReward(SampleItems.Make(i)._designId, i + 1)));
        // An empty list gives the compiler nothing to infer the row type from, so int is named.
        root.RequireBelow("List").Require<RowList>().Fill<int>([], (_, _) => { });
    }

    private static void ShowTabs(TabBar tabs, bool hasIcons)
    {
        string[] names = ["Legend", "Relic", "Mark", "Treasure", "Artifact", "Stone", "Pet"];
        // There are as many names as grades, so each tab takes its icon from an item picked for a
        // different grade.
        foreach (var (index, name) in names.Index())
        {
            var item = TableManager.Require<DesignItem>().Require(SampleItems.Make(index)._designId);
            tabs.Add(name, name, hasIcons ? item._sprite : null);
        }

        // Each name was also passed as the tab's key, so these strings must match the array above.
        // Marks and lock are set once the tabs exist and before Init.
        tabs.SetNew("Relic", true);
        tabs.SetLock("Treasure", "Not yet.");
        tabs.Init(_ => { });
    }
}
