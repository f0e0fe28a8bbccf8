using BuyType = Brimoth.DesignShop.Data.BuyType;
using FunctionType = Brimoth.DesignShop.Data.FunctionType;

namespace Brimoth.Harness;

/// <summary>Takes what the shop gives away or pays for an advertisement, and buys limited goods while they are cheap for it.</summary>
internal sealed class Shopping(Hands hands) : Errand(hands)
{
    private const string Wonders = "ShopBtn/Grid/0";
    private const string Pedlar = "ShopBtn/Grid/1";

    /// <summary>A purchase may take one part in so many of what is owned.</summary>
    private const int GoldParts = 10;
    private const int GemParts = 8;
    private const int TokenParts = 4;
    private const int LeftoverParts = 1;

    private static ShopManager Shop => ShopManager.Instance;

    public override void Run()
    {
        foreach (var category in TableManager.Require<DesignShopCategory>()._data.Where(row => row.IsActive(Shop)))
        {
            BuyFrom(category._value, () => Open(category));
        }

        foreach (var category in TableManager.Require<DesignShopPopupCategory>()._data.Where(row => row.IsActive(Shop)))
        {
            BuyFrom(category._value, () => Hands.Open(Pedlar) && (!Game.Shows("CategoryTab") || Hands.Tab($"{category._group}")));
        }

        // One wonder a day earns that day's reward.
        if (Global.Instance._shopDailyReward._designShopDailyEvent is { } week)
        {
            BuyFrom(week.values.Take(1), () => Hands.Open(Wonders));
        }

        if (Game.Shows($"{Wonders}/New") && Hands.Open(Wonders))
        {
            Hands.UseAll("GetBtn");
        }
    }

    private static bool IsOnSale(DesignShop.Data product) => product.IsActive(Shop) && Shop.IsOfferable(product)
        && ShopManager.GetAdsCoolTime(product) == TimeSpan.Zero && BuyComponent.Check(product, 1, withMessages: false);

    private static bool IsWanted(DesignShop.Data product) => product.GetBuyType() != BuyType.Item || product._sellType switch
    {
        PaidLanterns => product == NextForLanterns,
        PaidGems => product == ShelfToSaveFor || IsBargain(product, GemParts),
        Gold => IsBargain(product, GoldParts),
        _ => IsBargain(product, KeepMarkManager.Instance.GetSellList().ContainsKey(product._sellType) ? LeftoverParts : TokenParts),
    };

    /// <summary>Whatever lasts, the cheapest first; only when all of that is bought, gems.</summary>
    private static DesignShop.Data? NextForLanterns => TableManager.Require<DesignShop>()._data
        .Where(product => product._sellType == PaidLanterns && product.IsActive(Shop) && Shop.IsOfferable(product))
        .MinBy(product => (!IsLasting(product), !product.IsLimit(), product._price));

    private static bool IsLasting(DesignShop.Data product) => product._functionType > 0 || product._noAds;

    /// <summary>What waits in the mailbox asks for a choice or a name, which it doesn't make.</summary>
    private static bool IsBargain(DesignShop.Data product, int parts) => product.IsLimit() && !product.IsStorageWarningLabel()
        && product._price <= Count(product._sellType) / parts && product._itemType.TrueForAll(IsUseful);

    /// <summary>Of keepsakes, those of whoever isn't there yet or fights.</summary>
    private static bool IsUseful(int itemId) =>
        TableManager.Require<DesignItem>().Require(itemId) is not { _useFunctionType: DesignItem.Data.UseFunctionType.Character_Summon } keepsake
        || Global.Instance._inventory.FindCharacter(keepsake._useFunctionValue) is not { } hero || PartyManager.Instance.IsFighting(hero);

    private void BuyFrom(IEnumerable<int> productIds, Func<bool> open)
    {
        foreach (var product in productIds.Select(TableManager.Require<DesignShop>().Require))
        {
            if (IsOnSale(product) && IsWanted(product) && open())
            {
                Hands.Visit(Find($"{product._id}/Bg_Button"), () => Hands.Press("BuyInfo/Buy"));
            }
        }
    }

    private bool Open(DesignShopCategory.Data category) => category._group == TableManager.GameConfig("guildShopCategory", 0)
        ? Global.Instance._isJoinedGuild && Hands.Open("TopMenu/Menu", "Grid/Guild", "ShopBtn")
        : (Game.IsOpen<PopupShop>() && Hands.Tab($"{category._group}")) || (Hands.Open("Menu/Shop") && Hands.Tab($"{category._group}"));
}
