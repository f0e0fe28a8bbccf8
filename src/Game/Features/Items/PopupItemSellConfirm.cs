/*
 * Lists the materials on offer and sells them in batches of at most SellItemReq.MostLines lines.
 * ChangeFunctionChange rebuilds _sellList for the chosen mode, Sell copies it to _reqList, and
 * Request takes one batch off the front of that copy. Ack sends the next batch until none is left,
 * then shows the result and closes. A refused batch closes the popup and ends the chain.
 */
using Category = Brimoth.DesignCharacterSkill.Data.Category;

namespace Brimoth;

/// <summary>Sells the leftover materials of one maxed skill or collectible, or of all of its kind.</summary>
public sealed class PopupItemSellConfirm : PopupBase
{
    /// <summary>
    /// Limits only the cards drawn. With 70 lines, 50 cards appear, but the proceeds and the sale
    /// cover all 70.
    /// </summary>
    private const int MaxCards = 50;

    private SellType _sellType;
    /// <summary>
    /// Kept apart from _sellList so that switching back from all to one can rebuild the single
    /// list.
    /// </summary>
    private OrderedDictionary<int, long> _sellListBackup = [];
    private List<ItemReward> _sellList = [];

    /// <summary>The lines that are not sent yet.</summary>
    private List<ItemReward> _reqList = [];

    public enum SellType
    {
        Relic = 1,
        Skill_Active = 2,
        Skill_Passive = 3,
        Legend = 4,
        KeepMark = 5,
    }

    /// <param name="sellList">The leftover materials of the one skill or collectible, by item id.</param>
    public void InitPopup(IEnumerable<KeyValuePair<int, long>> sellList, SellType sellType)
    {
        _sellType = sellType;
        _sellListBackup = new(sellList);
        Node.Require<PriceButton>("OK").OnPay(Sell);
        // The mode comes from the stored option, which ChangeFunctionChange writes at every
        // switch, so the last choice carries over to the next opening.
        ChangeFunctionChange(Option.GetOption(Option.OptionType.SellTypeALL, false));
    }

    public override bool Message(UIButton btn)
    {
        // Once a sale has begun, presses are swallowed, "Close" included, so the mode can't change
        // between batches.
        if (Node.Require("Wait").ActiveSelf)
        {
            return true;
        }

        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            // The buttons are named for the mode now shown, and a press flips it: "One" is visible
            // in single mode and switches to all.
            case "One":
                ChangeFunctionChange(isAll: true);
                return true;
            case "All":
                ChangeFunctionChange(isAll: false);
                return true;
            default:
                return false;
        }
    }

    public void ChangeFunctionChange(bool isAll)
    {
        Option.SetOption(Option.OptionType.SellTypeALL, isAll);
        Node.ShowOnly(isAll ? "FunctionChange/All" : "FunctionChange/One");
        _sellList = [.. (isAll ? SellListOfAll() : _sellListBackup).Select(line => new ItemReward(line.Key, line.Value))];

        var list = Node.Require<RowList>("ItemList");
        list.FillCards(_sellList.Take(MaxCards), (grid, line) => ItemCard.Add(grid, line.GetItem(), baseTouch: true, isCondtion: false));
        list.ScrollToTop();
        Node.SetActive("Nothing", _sellList.Count == 0);
        Node.Require<CurrencyBar>("MoneyPosition").ShowAmounts(SellList.Proceeds(_sellList));
        Node.Require<PriceButton>("OK").ShowPlain(isReady: _sellList.Count > 0);
    }

    /// <summary>Sends the next batch.</summary>
    public void Request(UIButton? button)
    {
        // The batch is a list of its own, so removing its lines from _reqList leaves the request
        // intact. If MostLines were 20, 45 lines would go out as 20, 20 and 5.
        List<ItemReward> batch = [.. _reqList.Take(SellItemReq.MostLines)];
        _reqList.RemoveRange(0, batch.Count);
        var call = WebConnector.Add<WWWSellItem>();
        call._callBack = CloseIfRefused;
        call.Send(req => req._items = batch, button);
    }

    /// <summary>A batch is sold.</summary>
    public void Ack(bool isEquip)
    {
        if (_reqList.Count > 0)
        {
            Request(button: null);
            return;
        }

        WWWSellItem.ShowSold(isEquip);
        Close();
    }

    private void Sell(UIButton button)
    {
        // A copy, because Request removes lines from _reqList while _sellList must still match the
        // screen.
        _reqList = [.. _sellList];
        Request(button);
        Node.SetActive("Wait", true);
    }

    /// <summary>The connector has shown the error. Earlier batches are sold, so the list on the screen is stale.</summary>
    private void CloseIfRefused(WWWData call)
    {
        if (!call.IsApplied)
        {
            Close();
        }
    }

    /// <summary>
    /// Evaluated only in all mode, so a type without a list throws on the switch to all, not in
    /// single mode.
    /// </summary>
    private OrderedDictionary<int, long> SellListOfAll() => _sellType switch
    {
        SellType.Relic => RelicManager.Instance.GetSellList(),
        SellType.Skill_Active => SkillManager.Instance.GetSellList(Category.Active),
        SellType.Skill_Passive => SkillManager.Instance.GetSellList(Category.Passive),
        SellType.Legend => LegendManager.Instance.GetSellList(),
        SellType.KeepMark => KeepMarkManager.Instance.GetSellList(),
        _ => throw new InvalidOperationException($"There is no sell list of the type {_sellType}."),
    };
}
