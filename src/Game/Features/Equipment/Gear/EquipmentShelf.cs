using Slot = Brimoth.DesignEquipment.Data.Slot;

namespace Brimoth;

/// <summary>
/// All pieces of one slot as cards, with the detail panel of the chosen one and the button that grades all of them up
/// ("Equipment/Shelf"). The equipment screen and the artifact tab each have one; the growth popups step through it.
/// </summary>
public sealed class EquipmentShelf : Component
{
    private const int NothingToUpgradeText = 46107;
    private const int OpensAtAltarText = 20613;
    private const float EgoRevealDelay = 0.2f;

    /// <summary>The height of the list that the open detail panel covers.</summary>
    public int _coveredHeight;

    private readonly OrderedDictionary<DesignEquipment.Data, EquipmentCard> _cardList = [];
    private Slot _slot = Slot.Max;
    private RowList _list = null!;
    private EquipmentDetailPanel _detailInfo = null!;
    private EgoEquipmentRow? _ego;
    private Action<IEnumerable<int>?> _showCurrencies = null!;
    private Action? _updated;

    private static EquipmentManager Manager => EquipmentManager.Instance;

    private Node Sheet => Node.Require("EquipmentDetailInfo");

    /// <param name="showCurrencies">Fills the screen's currency bar with these items, or with its usual ones for null.</param>
    /// <param name="updated">Runs whenever pieces may have grown.</param>
    public void Init(Action<IEnumerable<int>?> showCurrencies, Action? updated = null)
    {
        (_showCurrencies, _updated) = (showCurrencies, updated);
        _list = Node.Require<RowList>("List");
        _detailInfo = Sheet.Require<EquipmentDetailPanel>("Detail");
        _detailInfo.Init(this);
        Sheet.OnClick("Fold", () => CloseDetail());
        Node.Require<PriceButton>("UpgradeAll").OnPay(UpgradeAll);
    }

    /// <param name="needItems">Null brings the usual currencies back.</param>
    public void InitAutoCurrency(IEnumerable<int>? needItems) => _showCurrencies(needItems);

    // ---- The list

    public void MakeList(Slot slot)
    {
        CloseDetail();
        (_slot, _ego) = (slot, null);
        _cardList.Clear();
        _list.FillCards(TableManager.Require<DesignEquipment>().FindSlotDic(slot)?.Values.Where(IsListed) ?? [], AddCard);
        _list.Focus(_cardList.Keys.Index().FirstOrDefault(row => Manager.IsEquip(row.Item._itemId)).Index);
        _ego?.Node.Position = _ego.Node.Position with { X = _ego.Node.Position.X + OffsetToMiddle(_ego.Node) };
        UpdateOpenAltarInfo();
        UpdateCardList();
        Invoke(EgoOpenEffect, EgoRevealDelay);
    }

    public void UpdateCardList()
    {
        foreach (var (row, card) in _cardList)
        {
            EquipmentCards.Update(card, row._itemId).SetNew(Manager.IsBetterThanWorn(row));
            card.SetBargain(Manager.IsBargain(row));
        }

        if (Sheet.ActiveSelf)
        {
            _detailInfo.Refresh();
        }

        _ego?.Refresh();
        UpdateUpgradeAll();
        _updated?.Invoke();
    }

    private static bool IsListed(DesignEquipment.Data row) =>
        (row._openAltarLevel < 1 || StageManager.Instance.IsOpenAltar()) && (!row._isEgoGrade || Manager.IsShowEgo(row._slot));

    private void AddCard(Node grid, DesignEquipment.Data row)
    {
        var cell = grid.AddChild(Node.Require(row._isEgoGrade ? "Prefab_Ego" : "Prefab_Cell"));
        if (row._isEgoGrade)
        {
            _ego = cell.Require<EgoEquipmentRow>();
            _ego.Init(row);
        }

        var card = _cardList[row] = EquipmentCard.Add(cell.Require("ItemCardPosition"), row._itemId);
        card.Node.Name = $"{row._id}";
        card.Node.OnClick("", () => UpdateSelectCard(row));
    }

    /// <summary>Marks each line of cards that needs a higher altar level, or its single cards where the player has some of them already.</summary>
    private void UpdateOpenAltarInfo()
    {
        var waiting = _cardList.Keys.Zip(_list.Rows).Where(static entry => Manager.IsAboveAltar(entry.First));
        foreach (var line in waiting.GroupBy(static entry => (int)entry.Second.Position.Y))
        {
            var missing = line.Where(static entry => !Manager.IsHeld(entry.First._itemId)).ToList();
            var isWhole = missing.Count == line.Count();
            foreach (var (row, cell) in isWhole ? missing[..1] : missing)
            {
                var marker = cell.AddChild(Node.Require(isWhole ? "Prefab_OpenAltar" : "Prefab_OpenAltarCard"));
                marker.SetText("Label", OpensAtAltarText, row._openAltarLevel);
                marker.Position = marker.Position with { X = isWhole ? OffsetToMiddle(cell) : 0 };
            }
        }
    }

    private static float OffsetToMiddle(Node cell) => -cell.Position.X - cell.Parent!.Position.X;

    private void EgoOpenEffect()
    {
        if (_ego is { IsRevealDue: true } && Node.ActiveInHierarchy && !Sheet.ActiveSelf)
        {
            _list.Focus(_list.Rows.Count - 1);
            _ego.Reveal();
        }
    }

    // ---- The chosen piece

    public void UpdateSelectCard(DesignEquipment.Data row)
    {
        if (row._isEgoGrade)
        {
            PopupManager.Open<PopupEquipment_EgoDetailInfo>().InitPopup(this, row);
            return;
        }

        Sheet.SetActive(true);
        _detailInfo.Show(row);
        _list.CoveredHeight = _coveredHeight;
        _list.Focus(_cardList.IndexOf(row));
        MarkChoice(row);
    }

    /// <summary>Shows the arrows "Left" and "Right" to the pieces beside that one; an artifact's stay within its group.</summary>
    /// <param name="allowsNext">Whether "Right" may lead to that piece.</param>
    /// <param name="turned">Gets the piece after it has become the chosen one.</param>
    public void BindArrows(Node arrows, DesignEquipment.Data row, Predicate<DesignEquipment.Data> allowsNext,
        Action<DesignEquipment.Data>? turned = null)
    {
        var siblings = _cardList.Keys.Where(other => _slot != Slot.Artifact || other._group == row._group).ToList();
        var index = siblings.IndexOf(row);
        var hasNext = index + 1 < siblings.Count && allowsNext(siblings[index + 1]);
        Pager.BindArrows(arrows, index, hasNext ? siblings.Count : index + 1, neighbour =>
        {
            UpdateSelectCard(siblings[neighbour]);
            turned?.Invoke(siblings[neighbour]);
        });
    }

    /// <summary>False when the panel was not open. Hiding it ends a hold, and so sends its levels.</summary>
    public bool CloseDetail()
    {
        if (!Sheet.ActiveSelf)
        {
            return false;
        }

        Sheet.SetActive(false);
        _list.CoveredHeight = 0;
        MarkChoice(null);
        Invoke(EgoOpenEffect, EgoRevealDelay);
        return true;
    }

    private void MarkChoice(DesignEquipment.Data? chosen)
    {
        foreach (var (row, card) in _cardList)
        {
            card.Choice(row == chosen);
        }
    }

    // ---- Growth

    /// <summary>After each step of a hold.</summary>
    public void AckLevelUp(DesignEquipment.Data row)
    {
        EquipmentCards.Update(_cardList[row], row._itemId).SetBargain(Manager.IsBargain(row));
        _updated?.Invoke();
    }

    public void AckEquipment()
    {
        _detailInfo.PlayEquipEffect();
        UpdateCardList();
    }

    public void AckExpandLevel()
    {
        _detailInfo.PlayExpandEffect();
        UpdateCardList();
    }

    private void UpdateUpgradeAll()
    {
        var button = Node.Require<PriceButton>("UpgradeAll");
        var isReady = CheckUpgradeAllNew();
        button.ShowPlain(isReady, Texts.Get(NothingToUpgradeText));
        button.Node.SetActive("New", isReady);
    }

    private bool CheckUpgradeAllNew() => _cardList.Keys.Any(Manager.IsReadyToUpgrade);

    private void UpgradeAll(UIButton button) => WebConnector.Add<WWWUpgradeAllEquipment>().Send(req => req._slot = _slot, button);
}
