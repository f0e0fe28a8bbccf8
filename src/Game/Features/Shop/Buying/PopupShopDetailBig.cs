/*
 * Replaces the goods of PopupShopDetail with a card for each reward day. UpdateUI, which the base
 * class calls from InitPopup, looks up the running package to mark today and the rewards already
 * taken. It then shows either the buy button or the progress with the time left, never both.
 */
namespace Brimoth;

/// <summary>The details of a monthly package: the reward of each day, and for its owner how far it has come.</summary>
public sealed class PopupShopDetailBig : PopupShopDetail
{
    private const int ProgressText = 55720;
    private const int DayText = 55731;
    private const int AtOnceText = 55732;

    protected override void UpdateUI()
    {
        var rewards = TableManager.Require<DesignShopReward>();
        var package = ShopManager.Instance.GetRunningMonthly(_data);
        // Null without a running package. No day equals null, so no card is selected, FindIndex
        // returns -1 and the list is focused on its first card.
        var today = package?.GetCurrentDayCount(Util.GetCurrentTime());
        List<DesignShopReward.Data> days = [.. rewards.GetShopReward(_data._id)?.Values.AsEnumerable() ?? []];
        var list = Node.Require<RowList>("MonthlyItemList");
        list.FillCards(days, (grid, day) => AddDay(grid, day, package, day._rewardDay == today));
        list.Focus(Math.Max(0, days.FindIndex(day => day._rewardDay == today)));

        UpdatePrice();
        Node.SetActive("BuyInfo/Buy", package is null);
        Node.SetActive("Running", package is not null);
        if (package is not null)
        {
            var lastDay = rewards.GetMaxRewardDay(_data._id);
            // On day 12 of 30 this shows 12, 30 and 18 days left.
            Node.SetText("Running/TimeLabel", ProgressText, today, lastDay, lastDay - today);

            // The record names the last day, of which every hour still counts.
            UpdateTimeLabel.Add(Node.Require("Running/Label_Reset"), package._endTime.Date.AddDays(1), UpdateTimeLabel.eType.Remain);
        }
    }

    private static void AddDay(Node grid, DesignShopReward.Data day, ShopMonthly? package, bool isToday)
    {
        // The flags start with day 1 at index 0. A day below 1 is paid at once and so counts as
        // taken as soon as a package runs; a day beyond the list counts as not taken.
        var isTaken = package is not null && (day._rewardDay < 1 || package._rewardByDay.ElementAtOrDefault(day._rewardDay - 1));
        var tile = grid.AddTemplate(ProductViews.Folder, "Prefab_ShopMonthly");
        tile.Name = $"{day._rewardDay}";
        tile.SetText("DayLabel", day._rewardDay < 1 ? AtOnceText : DayText, day._rewardDay);
        tile.SetActive("Selection", isToday);
        tile.Require<RewardRow>("Grid").Show(day._rewards, isTaken);
    }
}
