using Kind = Brimoth.DesignUpgrade.Data.Type;

namespace Brimoth;

/// <summary>A tab of the hero screen that lists the upgrades of one kind.</summary>
/// <param name="rowTemplate">In "Prefab/Object/".</param>
public abstract class CharacterViewBase(Kind type, string rowTemplate) : CharacterTab
{
    private readonly List<CharacterViewItem> _objectList = [];

    public Kind Type => type;

    /// <summary>The levels that one step buys.</summary>
    public int UpgradeCount { get; private set; } = 1;

    public override IEnumerable<int> Currencies => TableManager.Require<DesignUpgradeLevel>()._needTypeList;

    private static UpgradeManager Upgrades => UpgradeManager.Instance;

    /// <summary>Rebuilds the rows, maxed ones last. A refresh doesn't sort, so that no row moves while it is held.</summary>
    public void SortList()
    {
        var upgrades = (TableManager.Require<DesignUpgrade>().GetDataList(type) ?? [])
            .Where(row => !row._hidden || Upgrades.IsOpenUpgrade(row._id))
            .OrderBy(row => Upgrades.GetLevel(row._id) >= row.MaxLevel());

        HoldToLevel.FinishAllAround(Node);
        _objectList.Clear();
        var list = Node.Require<RowList>();
        list.FillCards(upgrades, AddRow);
        list.ScrollToTop();
    }

    public override void UpdateView() => _objectList.ForEach(row => row.UpdateItem());

    public void ChangeUpgradeCount(int count)
    {
        UpgradeCount = count;
        UpdateView();
    }

    /// <summary>Shows the "new" marks and forgets them, so that each is seen on one visit only.</summary>
    public void UpdateNew() => Upgrades.RemoveUpgradeNew([.. _objectList.Where(row => row.UpdateNew()).Select(row => row.Id)]);

    private void AddRow(Node grid, DesignUpgrade.Data upgrade)
    {
        var row = grid.AddTemplate("Prefab/Object/", rowTemplate).Add<CharacterViewItem>();
        row.Init(upgrade, this);
        _objectList.Add(row);
    }
}
