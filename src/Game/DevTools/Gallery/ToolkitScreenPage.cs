/*
 * Builds an equipment screen from templates and fills it with sample data. The markup creates
 * every node first; Build then finds them by name and hands the tab bar to ShowTabs and the detail
 * panel to ShowDetail. The names in the markup are thus what the lookups depend on, and have to
 * change together with them.
 */
namespace Brimoth;

/// <summary>A full screen made of the shared pieces alone.</summary>
public sealed class ToolkitScreenPage : GalleryPage
{
    public override void Build(Node root)
    {
        var screen = Add(root, """
            <Use template="Common/Screen_Tabs" title="813101" help="813101">
              <Set node="Filter">
                <Use template="Common/Tab" name="Weapon"/>
                <Use template="Common/Tab" name="Armor"/>
                <Use template="Common/Tab" name="Charm"/>
                <Use template="Common/Tab" name="Relic"/>
              </Set>
              <Use template="Common/List" name="List" at="0 102" cell="136 136" columns="5"/>
              <Use template="Common/DetailPanel" name="Detail">
                <Use template="Common/Button_Price" name="Equip" kind="confirm" at="-168 -150"/>
                <Use template="Common/Button_Price" name="LevelUp" at="168 -150"/>
              </Use>
            </Use>
            """);
        screen.SetText("Title", "Equipment");
        screen.Require<CurrencyBar>("MoneyPosition").Show(ItemIds.Gold, ItemIds.PaidGems);
        ShowTabs(screen.Require<TabBar>("Filter"));
        // 32 cards in five columns make six full rows and a seventh with two cards.
        screen.Require<RowList>("List").FillCards(Enumerable.Range(0, 32), (grid, i) => ItemCard.Add(grid, SampleItems.Make(i), false, false));
        ShowDetail(screen.Require("Detail"));
    }

    private static void ShowTabs(TabBar tabs)
    {
        foreach (var tab in tabs.Node.Children)
        {
            // The node name of a tab serves as its caption and also as the key for SetNew and
            // SetLock below.
            tab.AllBelow<UILabel>().ForEach(label => label.Text = tab.Name);
        }

        tabs.Init(_ => { });
        tabs.SetNew("Armor", true);
        // This tab alone is locked, with the text that goes with the lock.
        tabs.SetLock("Relic", "Not yet.");
    }

    private static void ShowDetail(Node detail)
    {
        var header = detail.Require<DetailHeader>("Header");
        header.ShowCard(holder => ItemCard.Add(holder, SampleItems.Make(4), false, false));
        header.Show("Rimesong Blade", 5, "Every fifth strike freezes the target for one second, and two if it is wet.");
        // Level 19 with a next level; the bonus lines below pair a current with a next value to
        // match.
        header.ShowLevel(19, hasNext: true);
        header.ShowArrows(1, 3, _ => { });
        AnchoredEffect.Play(header.Node.Require("EffectPosition"), "Prefab_EquimentLvUPEffect");
        // The first two lines have a value before and after; the last gives only one value.
        detail.Require<BonusLines>("Bonuses").Show(
            new BonusLines.Line("Attack", "1,284", "1,352"), new("Critical hits", "12.0%", "12.5%"), new("Team power", "128.4K"));
        detail.SetText("Equip", "Equip");
        detail.SetText("LevelUp", "Level up");
        detail.Require<PriceButton>("LevelUp").ShowFree();
    }
}
