namespace Brimoth;

/// <summary>The card of the soul stone offer. Its host selects the count of its one button, and binds that to <see cref="Buy"/>.</summary>
public sealed class ManualGachaCard : GachaCardBase
{
    private int _selectGachaCountIndex;

    /// <summary>An index beyond the offer's counts selects the last of them.</summary>
    public void SelectGachaCount(int index)
    {
        _selectGachaCountIndex = Math.Max(0, Math.Min(index, (Offer?._gachaCountList.Count ?? 0) - 1));
        UpdateCurrency();
    }

    public int GetSelectGachaIndex() => _selectGachaCountIndex;

    public int GetSelectGachaCount() => Offer?._gachaCountList.ElementAtOrDefault(_selectGachaCountIndex) ?? 0;

    /// <summary>The next summon takes gems that the player has.</summary>
    public bool CostsGems => Offer is { } offer && GachaPurchase.IsAffordable(offer, _selectGachaCountIndex)
        && GachaPurchase.CostsGems(offer, _selectGachaCountIndex);

    public Node? AskForGems(Action yes) => GachaPurchase.AskForGems(Offer!, _selectGachaCountIndex, yes);

    /// <summary>Summons stones onto these places of the board. True when the request was sent.</summary>
    /// <param name="isSoulStoneAuto">A shortage shows no prompt.</param>
    public bool Buy(List<int> soulStonePosX, List<int> soulStonePosY, bool isSoulStoneAuto)
    {
        if (!CheckOpen() || GachaPurchase.Prepare(Offer!, _selectGachaCountIndex, offersShop: !isSoulStoneAuto) is not { } call)
        {
            return false;
        }

        var req = call.GetReq();
        (req.soulStonePosX, req.soulStonePosY) = (soulStonePosX, soulStonePosY);
        return Send(call);
    }

    protected override void InitSummonBtn(GachaGroup offer)
    {
        Node.SetActive("ButtonGrid/Buy2Button", false);
        var button = Node.Require<PriceButton>("ButtonGrid/Buy1Button");
        button._kind = "main";
        GachaPurchase.Show(button, offer, _selectGachaCountIndex);
    }
}
