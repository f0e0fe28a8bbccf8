/*
 * Decides whether a product can be bought and, on request, shows the reason why not. Check runs
 * CheckCondition first and CheckConsume only if that passes, so a player gets one message at most.
 * FindRefusal holds the rules as ordered cases and returns the first that applies, or null.
 * BuyComponent.Buy asks with messages, while the button of a product card asks silently and reuses
 * the level and stage helpers for its labels.
 */
namespace Brimoth;

/// <summary>Whether a product may be bought now, and the message when it may not.</summary>
public sealed partial class BuyComponent
{
    private const int OffSaleText = 55782;
    private const int NoUseText = 824029;
    private const int EarlierStepText = 55722;
    private const int BackInDaysText = 55729;
    private const int BackInHoursText = 55724;
    private const int BackInMinutesText = 55730;
    private const int LevelsText = 55725;
    private const int NeedsStageText = 55755;

    public static bool Check(DesignShop.Data product, int count, bool withMessages) =>
        CheckCondition(product, count, withMessages) && CheckConsume(product, count, withMessages);

    /// <summary>Everything but the price.</summary>
    public static bool CheckCondition(DesignShop.Data product, int count, bool withMessages)
    {
        if (FindRefusal(product, count) is not { } refusal)
        {
            // A count below 1 fails here without a message, as no refusal describes it.
            return count >= 1;
        }

        if (withMessages)
        {
            refusal.Show();
        }

        return false;
    }

    public static bool CheckConsume(DesignShop.Data product, int count, bool withMessages)
    {
        // Only products paid with an item are compared with the inventory; other ways to pay pass.
        // The cast makes the total 64-bit: 50,000 times 50,000 is 2,500,000,000, more than an int
        // holds.
        if (product.GetBuyType() != DesignShop.Data.BuyType.Item
            || Global.Instance._inventory.GetCount(product._sellType) >= (long)product._price * count)
        {
            return true;
        }

        if (withMessages)
        {
            AutoCurrency.ShowMoveShop(product._sellType, () => GoShop(product._sellType));
        }

        return false;
    }

    /// <summary>The team levels that may buy the product; null when all may.</summary>
    public static (int Lowest, int Highest)? GetLevelRange(DesignShop.Data product)
    {
        // A value below 1 means that this end of the range is open.
        if (product is { _needLevel: < 1, _maxLevel: < 1 })
        {
            return null;
        }

        var top = TableManager.Require<DesignTeamLevel>().GetMaxLevel()?._teamLevel ?? 1;
        // With a top level of 200, a need of 10 and no maximum give 10 to 200, while no need and a
        // maximum of 50 give 1 to 50.
        return (Math.Max(1, product._needLevel), product._maxLevel > 0 ? Math.Min(product._maxLevel, top) : top);
    }

    public static bool HasLevel(DesignShop.Data product) => product.IsSoldAt(Global.Instance.GetUserLevel());

    public static bool HasStage(DesignShop.Data product) =>
        product._needClearStage < 1 || StageManager.Instance.IsClearStage(product._needClearStage);

    /// <summary>
    /// Call it only when HasStage is false, since _needClearStage then names a stage. The text
    /// shows the world's _order, not its id.
    /// </summary>
    public static string DescribeStage(DesignShop.Data product)
    {
        var stage = TableManager.Require<DesignStage>().Require(product._needClearStage);
        return Texts.Format(NeedsStageText, TableManager.Require<DesignWorld>().Require(stage._worldId)._order, stage._stage);
    }

    private static Refusal? FindRefusal(DesignShop.Data product, int count)
    {
        var shop = ShopManager.Instance;
        // The first matching case wins, so an ended sale hides a reached limit. The limit includes
        // the purchase being asked for: with 3 of 5 bought, 2 more pass and 3 are refused.
        return product switch
        {
            { _endOfSale: true } => new(Texts.Get(OffSaleText), IsToast: true),
            _ when ShopManager.OwnsLegendOf(product) => new(Texts.Get(Texts.AlreadyOwned), IsToast: true),
            _ when ShopManager.IsOfNoUse(product) => new(Texts.Get(NoUseText), IsToast: true),
            _ when shop.GetCurrentStepData(product) != product => new(Texts.Get(EarlierStepText)),
            _ when product.IsLimit() && shop.GetBuyCount(product._id) + count > product._limitedCount => new(DescribeLimit(product)),
            _ when !HasLevel(product) && GetLevelRange(product) is var (lowest, highest) => new(Texts.Format(LevelsText, lowest, highest)),
            _ when !HasStage(product) => new(DescribeStage(product), IsToast: true),
            _ => null,
        };
    }

    private static string DescribeLimit(DesignShop.Data product)
    {
        // A limit for the whole account has no reset to announce, and without a record there is no
        // time to read.
        if (product._limitedType == DesignShop.Data.LimitedType.Account || ShopManager.Instance.GetShopRecord(product._id) is not { } record)
        {
            return Texts.Get(Texts.BuyingLimit);
        }

        // The largest unit that reaches 1 chooses the text, and the value keeps its fraction: 36
        // hours pass 1.5 to the text for days. A time already past is shown as 0 minutes.
        var reset = record.GetRemainResetTime() switch
        {
            { Days: >= 1 } left => Texts.Format(BackInDaysText, left.TotalDays),
            { Hours: >= 1 } left => Texts.Format(BackInHoursText, left.TotalHours),
            var left => Texts.Format(BackInMinutesText, Math.Max(0, left.TotalMinutes)),
        };
        return $"{Texts.Get(Texts.BuyingLimit)} \n {reset}";
    }

    private static void GoShop(int currency)
    {
        // The details are closed first, so that they don't stay open over the shop that the player
        // is sent to.
        ShopScreens.CloseDetails();
        AutoCurrency.MoveShop(currency);
    }

    /// <summary>
    /// A toast is a passing message; otherwise a message box with one button opens.
    /// </summary>
    private sealed record Refusal(string Text, bool IsToast = false)
    {
        public void Show()
        {
            if (IsToast)
            {
                InstanceMsg.AddMsg(Text);
            }
            else
            {
                MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_One, Text);
            }
        }
    }
}
