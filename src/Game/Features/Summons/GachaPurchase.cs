namespace Brimoth;

/// <summary>What all summon buttons do alike, on the cards and on the result screen.</summary>
public static class GachaPurchase
{
    private const int SummonText = 54653;
    private const int SearchText = 21353;
    private const int SoulStoneText = 22802;
    private const int GemsQuestion = 821018;

    private static GachaManager Manager => GachaManager.Instance;

    /// <summary>The button exists, and is free or can be paid.</summary>
    public static bool IsAffordable(GachaGroup offer, int index) =>
        GachaConsumeState.UpdateState(offer, index) is { } state && (state.IsAffordable || Manager.IsFreeGacha(offer._idx, index));

    /// <summary>Writes caption and price; hides a button that the offer doesn't have.</summary>
    /// <param name="isBarred">It is grey, and can't be pressed yet.</param>
    public static void Show(PriceButton button, GachaGroup offer, int index, bool isBarred = false)
    {
        var state = GachaConsumeState.UpdateState(offer, index);
        button.Node.SetActive(state is not null);
        if (state is null)
        {
            return;
        }

        button.Caption = Texts.Format(
            Manager.IsSoulStoneGacha(offer._idx) ? SoulStoneText : Manager.IsArtifactGacha(offer._idx) ? SearchText : SummonText, state.Count);
        var costs = Manager.IsFreeGacha(offer._idx, index) ? [] : state.GetCosts();
        if (isBarred)
        {
            button.ShowBarred(costs);
        }
        else
        {
            button.Show(costs);
        }
    }

    /// <summary>Neither free nor paid with tickets alone.</summary>
    public static bool CostsGems(GachaGroup offer, int index) => !Manager.IsFreeGacha(offer._idx, index)
        && GachaConsumeState.UpdateState(offer, index)?.GetCosts().Any(static cost => cost.Key is ItemIds.PaidGems or ItemIds.Gems) == true;

    /// <summary>Before an automatic mode spends its first gem.</summary>
    public static Node? AskForGems(GachaGroup offer, int index, Action yes, Action? no = null) =>
        MsgBox.Confirm(Texts.Format(GemsQuestion, GachaConsumeState.UpdateState(offer, index)?.Count), yes, no);

    /// <summary>The filled call of that button, not sent yet. Null when the limit or the price forbids it.</summary>
    /// <param name="offersShop">A player who has too little is asked whether to go to the shop.</param>
    public static WWWGachaCharacter? Prepare(GachaGroup offer, int index, bool offersShop = true)
    {
        if (GachaConsumeState.UpdateState(offer, index) is not { } state || !Manager.IsGachaBuy(offer, index))
        {
            return null;
        }

        var isFree = Manager.IsFreeGacha(offer._idx, index);
        if (!isFree && !state.IsAffordable)
        {
            if (offersShop)
            {
                AutoCurrency.OfferShop(state.LastItemId);
            }

            return null;
        }

        var call = WebConnector.Add<WWWGachaCharacter>();
        var req = call.GetReq();
        req._gachaIdx = offer._idx;
        req._reqStep = offer._step;
        req._gachaBonusGroupId = offer._gachaBonusGroupId;
        req._gachaChangeId = offer._changeId;
        req.gachaCountListIndex = index;
        req._isFree = isFree;
        req.countOfGachaGroupItemIDToConsume = state.TicketSummons;
        (req.soulStonePosX, req.soulStonePosY) = ([0], [0]);
        return call;
    }

    /// <summary>The counters to show beside an offer: what would pay its first button, then its currency.</summary>
    public static IEnumerable<int> GetCurrencies(GachaGroup offer)
    {
        var firstMaterial = GachaConsumeState.UpdateState(offer, 0)?.GetData(0).ItemId ?? offer._saleType;
        return firstMaterial == offer._saleType ? [firstMaterial] : [firstMaterial, offer._saleType];
    }
}
