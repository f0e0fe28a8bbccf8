using System.Globalization;
using System.Numerics;

namespace Brimoth;

/// <summary>Base of the shops with tabs. A tab is a group of categories, and shows a form for each and one for what is sold out.</summary>
public abstract class PopupShopCatalog : PopupBase, IShopScreen
{
    private const int FormGap = 8;

    /// <summary>More would be too small to read. A product's details show its own.</summary>
    private const int MostCurrencies = 4;

    private readonly List<ShopForm> _curList = [];

    /// <summary>The products of each category of the chosen tab, in the order of their cards.</summary>
    private readonly Dictionary<int, List<int>> _shown = [];
    private List<DesignShopCategory.Data> _tabs = [];

    /// <summary>Only its categories are shown; 0 for all.</summary>
    protected int _popupGroup { get; private set; }

    /// <summary>The chosen tab.</summary>
    protected int _categoryGroup { get; private set; }

    protected abstract DesignShopCategory Categories { get; }

    protected abstract ShopReadMarks ReadMarks { get; }

    protected List<DesignShopCategory.Data> SubCategories =>
        Categories.GetActiveCategorySubGroup(_popupGroup, _categoryGroup, ShopManager.Instance);

    private TabBar Tabs => Node.Require<TabBar>("CategoryTab/Filter");

    private UIScrollView List => Node.Require<UIScrollView>("SubCategoryList");

    /// <summary>The row that stands for the chosen tab; null when no tab is open.</summary>
    public DesignShopCategory.Data? GetDesignShopCategory() => _tabs.Find(tab => tab._group == _categoryGroup);

    /// <summary>Chooses a tab. In place of one that is not open, the first is chosen.</summary>
    public void InvokeTab(int categoryGroup)
    {
        if ((_tabs.Find(tab => tab._group == categoryGroup) ?? _tabs.FirstOrDefault()) is { } chosen)
        {
            Tabs.Select($"{chosen._group}");
        }
    }

    /// <summary>Rebuilds the selected tab.</summary>
    public virtual void OnTab()
    {
        ReadMarks.Set(_popupGroup, _categoryGroup);
        _shown.Clear();
        InitSubCategory();
        List.ResetPosition();
        Node.SetIcon("Stall/Sign", GetDesignShopCategory()?._sprite);
        Node.Require<CurrencyBar>("MoneyPosition").Show(GetCurrencies().Take(MostCurrencies));
        UpdateUI(Init: false);
        GlobalMenu.Instance?.UpdateShopPopupBtn();
        GlobalMenu.Instance?.IsNewPopupShop();
    }

    public virtual void UpdateUI(bool Init)
    {
        if (Init)
        {
            InitSubCategory();
            List.PullInside(spring: false);
        }

        UpdateItem();
        UpdateCurrency();
    }

    /// <summary>Prices and red dots follow what the player owns, and bought goods arrive after the purchase's own answer.</summary>
    public override void UpdateItem()
    {
        _curList.ForEach(static form => form.UpdateUI());
        _tabs.ForEach(tab => Tabs.SetNew($"{tab._group}", IsNewTab(tab._group)));
    }

    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name == "Close")
        {
            Close();
            return true;
        }

        return false;
    }

    protected void InitTabs(int popupGroup, int categoryGroup, List<DesignShopCategory.Data> tabs)
    {
        ShopManager.Instance.InitActivePurchaseAdditionalEvent();
        (_popupGroup, _tabs) = (popupGroup, tabs);
        tabs.ForEach(tab => Tabs.Add($"{tab._group}", Texts.Get(tab._name), tab._sprite));
        Tabs.Init(SelectTab);
        InvokeTab(categoryGroup);
    }

    protected abstract bool IsNewTab(int categoryGroup);

    protected virtual IEnumerable<int> GetCurrencies() =>
        Categories.GetSellTypeList(_popupGroup, _categoryGroup, ShopManager.Instance).Where(static sellType => sellType > 0);

    protected virtual ShopForm AddForm(Node list, DesignShopCategory.Data category, List<int> shopIds) =>
        ShopFormNormal.Add(list, category, shopIds);

    private void SelectTab(string name)
    {
        var group = int.Parse(name, CultureInfo.InvariantCulture);
        if (group != _categoryGroup)
        {
            _categoryGroup = group;
            OnTab();
        }
    }

    /// <summary>
    /// No card moves under the pointer that has just bought one: what is sold out keeps its place until the tab is opened anew, unless
    /// something new takes it.
    /// </summary>
    private static List<int> KeepPlaces(List<int> shown, List<int> onSale, List<int> soldOut)
    {
        var arrivals = new Queue<int>(onSale.Except(shown));
        List<int> places = [];
        foreach (var shopId in shown)
        {
            if (onSale.Contains(shopId))
            {
                places.Add(shopId);
            }
            else if (arrivals.TryDequeue(out var arrival))
            {
                places.Add(arrival);
            }
            else if (soldOut.Remove(shopId))
            {
                places.Add(shopId);
            }
        }

        return [.. places, .. arrivals];
    }

    private void InitSubCategory()
    {
        var list = List.Node;
        list.RemoveChildren();
        _curList.Clear();
        List<int> soldOut = [];
        foreach (var category in SubCategories)
        {
            var onSale = category.GetShopIdListWithSoldOut(soldOut, ShopManager.Instance) ?? [];
            var shopIds = _shown[category._id] = KeepPlaces(_shown.GetValueOrDefault(category._id) ?? [], onSale, soldOut);
            if (shopIds.Count > 0)
            {
                _curList.Add(AddForm(list, category, shopIds));
            }
        }

        if (soldOut.Count > 0)
        {
            _curList.Add(ShopFormSoldOut.Add(list, soldOut));
        }

        var top = 0;
        foreach (var form in _curList)
        {
            form.Node.Position = new Vector3(0, top, 0);
            top -= form.Height + FormGap;
        }
    }
}
