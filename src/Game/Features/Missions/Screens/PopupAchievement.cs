/*
 * Lists achievements by category, with a banner for each tab and one button that claims all of
 * them. InitPopup, UpdateNew and SelectTab all end in UpdateViewList, which redraws marks, banner,
 * rows and button for _selectTab. Claims go out through MissionProgressManager, or through
 * AchievementItem.ClaimAds for the extra rewards.
 */
using Category = Brimoth.DesignAchievement.Data.CategoryType;

namespace Brimoth;

/// <summary>The daily, the repeating and the stepped achievements, a tab for each kind.</summary>
public sealed class PopupAchievement : PopupBase
{
    private const int DailyWithoutAdsText = 823016;

    /// <summary>
    /// UpdateBanner indexes this by the selected tab, so a new TabType needs an entry here or the
    /// lookup throws.
    /// </summary>
    private static readonly Dictionary<TabType, (int Name, int Note, string Picture)> Banners = new()
    {
        [TabType.ACCOUNT] = (823010, 823011, "sunrise"),
        [TabType.CHARACTER] = (823012, 823013, "mill"),
        [TabType.BATTLE] = (823014, 823015, "trophy-hall"),
    };

    private TabType _selectTab = TabType.ACCOUNT;

    /// <summary>The value of a tab is the category that it lists.</summary>
    public enum TabType
    {
        /// <summary>
        /// The member names double as tab names: UpdateViewList writes them to the tab bar and
        /// SelectTab parses them back. The values must stay equal to the categories, because the
        /// code casts between the two.
        /// </summary>
        ACCOUNT = Category.Day,
        CHARACTER = Category.Repetition,
        BATTLE = Category.StepUp,
    }

    private static MissionListManager Store => MissionListManager.Instance;

    private TabBar Tabs => Node.Require<TabBar>("Filter");

    private RowList List => Node.Require<RowList>("ItemList");

    public void InitPopup()
    {
        Node.ShowCurrencies();
        Tabs.Init(SelectTab);
        UpdateViewList();
    }

    public override void UpdateNew() => UpdateViewList();

    public void UpdateViewList()
    {
        foreach (var tab in Enum.GetValues<TabType>())
        {
            Tabs.SetNew($"{tab}", Store.IsNewAchievementReward((Category)tab));
        }

        UpdateBanner();
        List.Recycle([.. Store.GetAchievementList((Category)_selectTab).OrderBy(SortByReward)],
            static (row, record) => row.Require<AchievementItem>().Init(record));
        Node.ShowAllGet(Store.CheckAchievementRewardOpen((Category)_selectTab), AllGetBtn);
    }

    /// <summary>
    /// Puts an extra reward at -1, above Ready at 0, Waiting at 1 and Taken at 2.
    /// </summary>
    private static int SortByReward(AchievementData record) =>
        MissionListManager.IsAdsReward(record) ? -1 : AchievementItem.GetState(record).Rank();

    private void SelectTab(string name)
    {
        // Throws on a name that is not a TabType member.
        _selectTab = Enum.Parse<TabType>(name);
        UpdateViewList();
        // Done only on a change of tab, so a refresh through UpdateNew doesn't send the player
        // back to the top.
        List.ScrollToTop();
    }

    private void UpdateBanner()
    {
        var banner = Node.Require<MissionBanner>("Banner");
        var (name, note, picture) = Banners[_selectTab];
        banner.SetName(name);
        banner.SetNote(Texts.Get(note));
        banner.SetPicture(picture);
        if (_selectTab == TabType.ACCOUNT)
        {
            banner.ShowDailyReset();
            // Replaces the note set above, so it has to stay after that call.
            if (Global.Instance._gameData.IsNoAds)
            {
                banner.SetNote(Texts.Get(DailyWithoutAdsText));
            }
        }
        else
        {
            // The tabs share one banner, so the countdown of the daily tab would stay visible
            // without this.
            banner.HideTime();
        }
    }

    /// <summary>A player without advertisements takes the extra rewards with a second press.</summary>
    private void AllGetBtn(UIButton button)
    {
        // Stops a second request while one is still on its way.
        if (WWWAchievementReward.IsClaiming)
        {
            return;
        }

        var open = Store.GetAchievementRewardOpenList((Category)_selectTab);
        // Ordinary rewards go first, and extras wait until none is left. With two ordinary rewards
        // and one extra open, this press sends the two, and the extra can only go with a later
        // one.
        if (open.FindAll(static record => record.IsReward()) is { Count: > 0 } claimable)
        {
            MissionProgressManager.Instance.ReqAchievement(claimable.ConvertAll(static record => record._stepGroup), button);
        }
        else if (open.Count > 0 && Global.Instance._gameData.IsNoAds)
        {
            AchievementItem.ClaimAds(open.ConvertAll(static record => record._stepGroup), button);
        }
    }
}
