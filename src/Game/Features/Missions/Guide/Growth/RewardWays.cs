/*
 * Pairs paths of buttons to press with a test of whether the reward at the end includes a given
 * item. FindWaiting yields what can be collected now, and FindElsewhere adds seen mail, event
 * missions, town profit and shop advertisements. FindAll hands out the waiting paths untested,
 * while Find joins both sources in that order and keeps the paths whose test accepts the missing
 * item. Both are lazy, so managers are asked only while the caller enumerates, and an early stop
 * skips the later checks.
 */
using static Brimoth.GuidePath;
using AchievementCategory = Brimoth.DesignAchievement.Data.CategoryType;

namespace Brimoth;

/// <summary>Rewards that wait for a press.</summary>
internal static class RewardWays
{
    private const string Pass = "Position_Banner/Prefab_SpecialMission";

    private static MissionListManager Missions => MissionListManager.Instance;

    private static SpecialMissionManager Passes => Global.Instance._specialMissionManager;

    private static ShopManager Shop => ShopManager.Instance;

    /// <summary>
    /// Serves both sources with different tests: a guess for unread mail, the storage's own answer
    /// for seen mail.
    /// </summary>
    private static List<string> ToMail => TakeRewards(From("TopUI/TopMenu/Mail").Then("Mail", "AllGet[On]?"));

    /// <summary>To whatever waits on the main screen.</summary>
    public static IEnumerable<List<string>> FindAll() => FindWaiting().Select(static reward => reward.Way);

    /// <summary>Only to what brings something of that, and further too.</summary>
    public static IEnumerable<List<string>> Find(ItemReward missing) =>
        FindWaiting().Concat(FindElsewhere(missing._count)).Where(reward => reward.Brings(missing._itemId)).Select(static reward => reward.Way);

    private static IEnumerable<Reward> FindWaiting()
    {
        // Each level of the team brings points for power-ups.
        if (CUser.FindTeamLevelUp() is { _teamLevel: var reached })
        {
            // Counts the levels above the present one up to the reached one: at level 5 with 7
            // reached, the rewards of 6 and 7 match, that of 5 doesn't.
            yield return new(From("TopUI/BattleInfo/LV/LevelUp"), item => TableManager.Require<DesignTeamLevel>()._data.Exists(level =>
                level._teamLevel > Global.Instance.GetUserLevel() && level._teamLevel <= reached && level._rewardItemType.Contains(item)));
        }

        foreach (var tab in Enum.GetValues<PopupAchievement.TabType>())
        {
            // The cast goes by number, so the values of both enums must agree.
            if (Missions.FindRewards((AchievementCategory)tab) is { Count: > 0 } missions)
            {
                yield return new(TakeRewards(From("TopUI/TopMenu/Achievment").Then("Achievement", $"Filter/{tab}/Button?", "AllGet?")),
                    item => missions.Exists(mission => mission._rewardItemType == item));
            }
        }

        // The first seven days, one after the other
        foreach (var mission in Missions.FindRewards(AchievementCategory.New7Day))
        {
            // Days still to come are skipped: on day 2, a mission of day 3 yields nothing.
            if (Missions.Is7dMissionShown() && mission._day <= Missions.Get7DMissionDay())
            {
                // Each mission gets a way of its own, since its row is pressed singly: the day
                // picks the tab, the step group the row.
                yield return new(TakeRewards(From("GlobalMenu/SubEvent/Grid/7dMission")
                    .Then("7dMission", $"Filter/{mission._day}/Button?", $"{ListRow($"[{mission._stepGroup}]")}/GetBtn")),
                    item => mission._rewardItemType == item);
            }
        }

        foreach (var mission in Passes.GetCurrentMissions())
        {
            // A mission without rewards is left out, and the same list then serves as the test.
            if (Passes.FindRewards(mission) is { Count: > 0 } items)
            {
                yield return new(TakeRewards(From("GlobalMenu/SubMenu/SpecialMission")
                    .Then("Event", $"{Pass}/Filter/{mission._group}/Button?", $"{Pass}/Tab/{mission._id}/Button?", $"{Pass}/AllGet")),
                    items.Contains);
            }
        }

        // Nobody knows what is in unread mail, but what monsters leave is hardly ever sent.
        if (StorageManager.Instance.isNewAll())
        {
            // Comes last, so that rewards known for certain are offered before this guess.
            yield return new(ToMail, static item => !ItemSources.IsDropped(item));
        }
    }

    /// <summary>
    /// Only the town's profit is measured against the missing amount; the other tests go by item
    /// alone.
    /// </summary>
    private static IEnumerable<Reward> FindElsewhere(long missing)
    {
        // Mail that the player has seen and left there
        yield return new(ToMail, StorageManager.Instance.Holds);

        // The missions among the events, whose rewards come by mail
        var missions = Missions.GetMissionList().Select(static held => held.GetDesignMission()).OfType<DesignMission.Data>();
        foreach (var mission in missions.Where(Missions.IsOpen))
        {
            var hub = mission._location == (int)EventList.buttonType.special ? "SpecialEvent" : "Event";
            // Yielded even if nothing is ready, so the test must look for a row that both gives
            // the item and is ready to claim.
            yield return new(mission.IsPersonal
                ? From("GlobalMenu/SubEvent/Grid/Mission_Personal").Then("Mission_Personal", $"Filter/{mission._id}/Button?", "AllGet")
                : From($"GlobalMenu/EventBtn/Grid/{hub}")
                    .Then("Event", $"TabList/Grid/[{EventTab.Type.Mission}{mission._id}]", "Position_Banner/Prefab_Mission/AllGet"),
                item => MissionRules.GetRows(mission._id).Exists(row => row._rewardItemType == item && Missions.GetState(row) == RewardState.Ready));
        }

        // The town earns a little each minute: it is worth the way once that is enough.
        yield return new(TakeRewards(From("GlobalMenu/BottomBtn/Grid/TownBtn").Then("Town", "UI/BottomMenu/ProfitGetAll")),
            item => TownManager.Instance.CountProfit(item) >= missing);

        // What the shop gives for an advertisement
        foreach (var category in TableManager.Require<DesignShopCategory>()._data.Where(static category => category.IsActive(Shop)))
        {
            foreach (var product in category.GetShopIds(Shop).Select(TableManager.Require<DesignShop>().Require).Where(Shop.IsAdWaiting))
            {
                var card = $"SubCategoryList/Prefab_Shop_Item_Normal/Grid/[{product._id}]";
                // Ends at the purchase button, without the closing steps of TakeRewards.
                yield return new(Through("Shop", $"CategoryTab/Filter/{category._group}/Button?", card).Then("ShopDetail", "BuyInfo/Buy"),
                    product._itemType.Contains);
            }
        }
    }

    /// <summary>
    /// Appends the closing of both reward windows, MailGet before MailGetAll, to a way that ends in
    /// a claim.
    /// </summary>
    private static List<string> TakeRewards(List<string> way) => way.Then("MailGet", "Close").Then("MailGetAll", "Close");

    /// <summary>
    /// Brings takes an item id.
    /// </summary>
    private sealed record Reward(List<string> Way, Func<int, bool> Brings);
}
