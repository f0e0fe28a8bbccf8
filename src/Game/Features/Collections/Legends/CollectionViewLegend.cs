/*
 * Lists the legends of one category at a time and opens the detail popup of the row pressed.
 * SelectFilter rebuilds _rows for the chosen tab, and the update methods then work on those rows
 * alone. Below the opening level, the notice takes the place of the filter bar. Answers refresh
 * the rows first and are then handed on to whichever detail popup is open.
 */
using Category = Brimoth.DesignLegend.Data.Category;

namespace Brimoth;

/// <summary>The legend tab, with a list each for outfits, weapons and weapon cores.</summary>
public sealed class CollectionViewLegend : CollectionViewBase
{
    private const int OpensAtLevelText = 21691;

    private static readonly Category[] Categories = [Category.Normal, Category.Weapon, Category.WeaponCore];

    /// <summary>
    /// The rows of the chosen category, in the order of the list.
    /// </summary>
    private readonly List<LegendRow> _rows = [];

    private static bool IsOpen => LegendManager.Instance.IsOpen();

    private TabBar Tabs => Node.Require<TabBar>("Filter");

    public override void Init()
    {
        base.Init();
        Node.SetText("NotOpen/LvLimitLabel", OpensAtLevelText, LegendManager.OpenLevel);
        Tabs.Init(SelectFilter);
    }

    public override void UpdateView()
    {
        Node.SetActive("NotOpen", !IsOpen);
        Node.SetActive("Filter", IsOpen);
        _rows.ForEach(row => row.UpdateView());
    }

    public override void Ack(AckState ackState, long value)
    {
        UpdateView();
        PopupManager.Find<PopupCollection_LegendDetailInfo>()?.Ack(ackState);
        PopupManager.Find<PopupCollection_WeaponCoreDetailInfo>()?.Ack(ackState);
    }

    public override void UpdateItem() => UpdateView();

    public override void UpdateNew()
    {
        // Rows are told whether the menu is open, so that a locked tab marks none of them.
        _rows.ForEach(row => row.UpdateNew(IsOpen));
        foreach (var category in Categories)
        {
            // The tabs must bear the names of the Category values, here and for the parsing in
            // SelectFilter.
            Tabs.SetNew(category.ToString(), LegendManager.Instance.IsCategoryNew(category));
        }
    }

    private void SelectFilter(string name)
    {
        var list = Node.Require<RowList>("List");
        // Cleared before the refill, or updates would still reach the rows of the former category.
        _rows.Clear();
        list.Fill(TableManager.Require<DesignLegend>().FindCategory(Enum.Parse<Category>(name)) ?? [], (row, legend) =>
        {
            _rows.Add(row.Add<LegendRow>());
            _rows[^1].Init(legend);
            row.OnClick("", () => SelectLegend(legend));
        });
        list.ScrollToTop();
        // LegendRow.Init doesn't set the "new" marks, so they are set here for the fresh rows.
        UpdateNew();
    }

    private static void SelectLegend(DesignLegend.Data legend)
    {
        if (legend._category == Category.WeaponCore)
        {
            PopupManager.Open<PopupCollection_WeaponCoreDetailInfo>().InitPopup(legend);
        }
        else
        {
            PopupManager.Open<PopupCollection_LegendDetailInfo>().InitPopup(legend);
        }
    }
}
