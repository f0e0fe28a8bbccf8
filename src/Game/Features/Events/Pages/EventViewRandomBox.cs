/*
 * Shows the boxes of an event on a shelf, with the contents, odds and prices of the selected one.
 * Build adds a card for each box and selects one; SelectRandomBox stores its index, lists its
 * contents and calls UpdateState. UpdateState looks the box up again by that index and refreshes
 * sold-out marks, reset time and price buttons. The buttons all end in Buy, which sends the
 * request.
 */
using Box = Brimoth.EventRandomBox.Data;

namespace Brimoth;

/// <summary>A shelf of boxes: what the chosen one may hold, and its prices.</summary>
public sealed class EventViewRandomBox : EventViewOfKind<EventRandomBox, Box, EventRandomBoxUserData>
{
    private const int OpenManyText = 57525;
    private const int OpenText = 825007;
    private const int OnceText = 825008;
    private const int DailyText = 825009;
    private const int WeeklyText = 825010;
    private const int MonthlyText = 825011;
    private const int UnlimitedText = 825012;

    /// <summary>The price buttons, named by the index of their price.</summary>
    private static readonly string[] PriceButtons = ["Grid_Button/0", "Grid_Button/1", "Grid_Button/2"];

    /// <summary>
    /// Keyed by box index, not by box, so the cards can still be matched after the event list is
    /// replaced.
    /// </summary>
    private readonly Dictionary<int, ItemCard> _randomBoxList = [];
    private int _selectBoxId;

    private IEnumerable<Box> Boxes => _eventList._dataList.OfType<Box>();

    /// <summary>Looked up for every use, since a new event list replaces the boxes.</summary>
    private Box Selected => GetEventRandomBox(_selectBoxId) ?? _data;

    protected override void Build()
    {
        // The shelf comes before the selection, because selecting runs UpdateState, which
        // highlights the cards added here.
        Node.FillGrid("Shelf/Grid", Node.Require("Prefab_Box"), Boxes, AddBox);
        Node.Require<UIScrollView>("Shelf").ResetPosition();
        // If all the boxes are sold out, the event's first row is selected.
        SelectRandomBox(Boxes.FirstOrDefault(box => !IsSoldOut(box), _data));
        UpdateEverySecond();
    }

    protected override void UpdateState()
    {
        var selected = Selected;
        foreach (var box in Boxes)
        {
            // A box that joined the event after Build has no card, and is passed over.
            var card = _randomBoxList.GetValueOrDefault(box._idx);
            card?.HighSelect(box == selected);
            card?.SoldOut(IsSoldOut(box));
        }

        var isSoldOut = IsSoldOut(selected);
        if (Node.SetActive("Label_ResetTime", isSoldOut))
        {
            UpdateTimeLabel.Add(Node.Require("Label_ResetTime"), selected.GetResetTime(Util.GetCurrentTime()), UpdateTimeLabel.eType.Reset);
        }

        ShowPrices(selected, isSoldOut);
        ShowOpenMany(selected);
        // Comes last, since the calls above decide which buttons the grid has to arrange.
        Node.Require<UIGrid>("Grid_Button").Reposition();
    }

    private void AddBox(Node place, Box box)
    {
        // An ItemCard needs an item to be made from, so it starts with no gold at all and
        // SetRandomBox then gives it the box.
        var placeholder = new ItemReward(ItemIds.Gold, 0).GetItem();
        var card = ItemCard.Add(place.Require("Position"), placeholder, baseTouch: false, isCondtion: false);
        card.SetRandomBox(box);
        card.Node.OnClick("", () => SelectRandomBox(box));
        _randomBoxList[box._idx] = card;
        place.Name = $"Box{box._idx}";
        place.SetText("Limit", box._limitedType switch
        {
            Box.LIMITED_TYPE.Dailiy => DailyText,
            Box.LIMITED_TYPE.Weekly => WeeklyText,
            Box.LIMITED_TYPE.Monthly => MonthlyText,
            Box.LIMITED_TYPE.Unlimited => UnlimitedText,
            _ => OnceText,
        });
    }

    private void SelectRandomBox(Box box)
    {
        // Has to be set before UpdateState, which finds the selected box by it.
        _selectBoxId = box._idx;
        ShowCurrencies(box._needItemTypeList.Select(price => price._itemId));
        // Chances are shares of the summed seeds: 1, 3 and 6 give 10%, 30% and 60%. The minimum of
        // 1 avoids a division by zero when the seeds add up to nothing.
        var weight = Math.Max(1, box._itemTypeList.Sum(content => content._seed));
        Node.Require<RowList>("Contents").FillCards(box._itemTypeList, (grid, content) => ItemCard
            .Add(grid, new ItemReward(content._itemId, content._itemCount).GetItem(), baseTouch: true, isCondtion: false)
            .SetProbability((float)content._seed / weight));
        UpdateState();
    }

    private Box? GetEventRandomBox(int boxId) => Boxes.FirstOrDefault(box => box._idx == boxId);

    private bool IsSoldOut(Box box) => box.IsSoldOut(_userData, out _);

    /// <summary>A box that is sold out has one grey button.</summary>
    private void ShowPrices(Box box, bool isSoldOut)
    {
        foreach (var (index, path) in PriceButtons.Index())
        {
            // With two prices the third button is hidden, and a price beyond the third has no
            // button. A sold-out box keeps the first one even if its price list is empty.
            if (!Node.SetActive(path, index < (isSoldOut ? 1 : box._needItemTypeList.Count)))
            {
                continue;
            }

            var button = Node.Require<PriceButton>(path);
            button.Caption = Texts.Get(isSoldOut ? Texts.SoldOut : OpenText);
            // The index is new in each pass of the loop, so each handler keeps its own, and it
            // goes to the server as the price chosen.
            button.OnPay(pressed => Buy(box, index, count: 0, pressed));
            // Sold out, the price list is not read, as it may have no entry at this index.
            if (isSoldOut)
            {
                button.ShowOff(Texts.Get(Texts.BoxSoldOut));
            }
            else
            {
                button.Show(box._needItemTypeList[index]._itemId, box._needItemTypeList[index]._itemCount);
            }
        }
    }

    /// <summary>How many the player can open at once; only a box without a limit and with a single price allows that.</summary>
    private static long CountOpenable(Box box) =>
        box is { _limitedType: Box.LIMITED_TYPE.Unlimited, _needItemTypeList: [{ _itemCount: > 0 } price] }
            ? Math.Min(Global.Instance._inventory.GetCount(price._itemId) / price._itemCount, Box.MostAtOnce)
            : 0;

    private void ShowOpenMany(Box box)
    {
        var button = Node.Require<PriceButton>("Grid_Button/AllOpen");
        // Whole boxes only: 250 held at a price of 30 make 8, unless MostAtOnce is lower. Limited
        // boxes and those with several prices count 0.
        var count = CountOpenable(box);
        // For a single box the ordinary button will do. A count above 1 also proves that there is
        // exactly one price, so index 0 below exists.
        if (button.Node.SetActive("", count > 1))
        {
            var price = box._needItemTypeList[0];
            button.Caption = Texts.Format(OpenManyText, count);
            // The total for the whole batch: 8 boxes at 30 show 240.
            button.Show(price._itemId, count * price._itemCount);
            button.OnPay(pressed => Buy(box, priceIndex: 0, count, pressed));
        }
    }

    /// <param name="count">0 for a single box.</param>
    private static void Buy(Box box, int priceIndex, long count, UIButton button) => WebConnector.Add<WWWEventRandomBoxReward>().Send(
        req =>
        {
            req._eventIdx = box._eventIdx;
            req._boxId = box._idx;
            req._buyTypeIdx = priceIndex;
            req._buyCount = count;
        }, button);
}
