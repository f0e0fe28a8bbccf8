/*
 * Shows special missions through two linked tab bars, one for groups and one for the missions of
 * the selected group. Control runs downwards: InitTabList regroups the current missions,
 * SelectGroupSlot refills the mission tabs, and SelectTab stores the choice and calls UpdateView.
 * UpdateView draws the ladder, and starts again at InitTabList once the selected mission is
 * complete. All of them share _groups and _selectTab, so a tab name must be an id or a group that
 * the last InitTabList found.
 */
using System.Globalization;

namespace Brimoth;

/// <summary>The page of the special missions in the event hub ("Prefab_SpecialMission"): groups, their missions, and one's ladder.</summary>
public sealed class EventSpecialMission : EventPage
{
    private const int RemainTimeText = 55728;
    private const int PremiumOpenText = 823031;
    private const int PremiumLockedText = 823032;

    /// <summary>The groups that have a tab, each with the missions that have one: the current step of every unfinished chain.</summary>
    private SortedDictionary<int, List<DesignSpecialMission.Data>> _groups = [];

    /// <summary>
    /// Null until a tab is selected, and again once no group is left, which turns UpdateView into a
    /// no-op.
    /// </summary>
    private DesignSpecialMission.Data? _selectTab;

    private static SpecialMissionManager Store => Global.Instance._specialMissionManager;

    private static DesignSpecialMission Table => TableManager.Require<DesignSpecialMission>();

    private TabBar GroupTabs => Node.Require<TabBar>("Filter");

    private TabBar MissionTabs => Node.Require<TabBar>("Tab");

    private RowList List => Node.Require<RowList>("List_Item");

    public void Init() => InitTabList();

    /// <summary>Refreshes the selected mission. One that has become complete loses its tab.</summary>
    public override void UpdateView()
    {
        if (_selectTab is not { } mission)
        {
            return;
        }

        // InitTabList selects another mission and so calls this method again. That ends only
        // because GetCurrentMissions is expected to leave complete missions out.
        if (Global.Instance.IsSpecialMissionComplete(mission._id))
        {
            InitTabList();
            return;
        }

        // A step that is reached before the player's eyes is not new.
        Store.CheckComplete();
        // Must come before CheckNew below, or the mission being looked at would keep its mark
        // until the next refresh.
        Global.Instance.DoneNewSpecialMission(mission._id);
        // Each row gets only the index of its step. A mission without a reward list gives no rows.
        List.Recycle([.. Enumerable.Range(0, mission.GetRewardDataList()?.Count ?? 0)],
            (row, index) => row.Require<SpecialMissionRewardItem>().Init(mission, index));
        // The button keeps these two lists, so a press claims what this refresh found on both
        // tracks.
        var (normal, premium) = (Store.GetClaimable(mission, isPremium: false), Store.GetClaimable(mission, isPremium: true));
        Node.ShowAllGet(normal.Count + premium.Count > 0, button => Store.Claim(mission._id, normal, premium, button));
        UpdateBanner(mission);
        CheckNew(mission._group);
    }

    private static int ToId(string tabName) => int.Parse(tabName, CultureInfo.InvariantCulture);

    /// <summary>Stays in the selected group while it has a mission, and closes the hub when none has.</summary>
    private void InitTabList()
    {
        _groups = new(Store.GetCurrentMissions().GroupBy(static mission => mission._group)
            .ToDictionary(static group => group.Key, static group => group.ToList()));
        // Has to return here, because Keys.First() below would throw on an empty dictionary.
        if (_groups.Count == 0)
        {
            _selectTab = null;
            Node.GetAbove<PopupBase>()?.Close();
            return;
        }

        GroupTabs.Node.RemoveChildren();
        foreach (var group in _groups.Keys)
        {
            GroupTabs.Add($"{group}", Texts.Get(Table.GetGroupName(group)));
        }

        // Keys are sorted, so this finds the same group or the nearest one below it. With groups
        // 1, 3 and 5, a selection in 4 gives 3. Without a selection the comparison with null is
        // false for every key, and the first group is taken.
        var first = _groups.Keys.LastOrDefault(group => group <= _selectTab?._group, _groups.Keys.First());
        GroupTabs.Init(SelectGroupSlot, $"{first}");
        SelectGroupSlot(GroupTabs.Current);
    }

    private void SelectGroupSlot(string name)
    {
        MissionTabs.Node.RemoveChildren();
        foreach (var mission in _groups[ToId(name)])
        {
            MissionTabs.Add($"{mission._id}", Texts.Get(mission._buttonName));
        }

        MissionTabs.Init(SelectTab);
        SelectTab(MissionTabs.Current);
    }

    private void SelectTab(string name)
    {
        var mission = _selectTab = Table.Require(ToId(name));
        UpdateView();
        // Scrolls to the first step whose reward on the normal track is not taken: states Taken,
        // Taken, Ready give index 2. The premium track has no say in this.
        List.Focus(mission.GetRewardDataList()?.FindIndex(step => Store.GetState(mission, step, isPremium: false) != RewardState.Taken) ?? 0);
        Store.Req();
    }

    private void UpdateBanner(DesignSpecialMission.Data mission)
    {
        var banner = Node.Require<MissionBanner>("Banner");
        banner.SetName(Table.GetGroupName(mission._group));
        banner.SetNote(Texts.Get(Global.Instance.IsSpecialMissionPremium(mission._id) ? PremiumOpenText : PremiumLockedText));
        banner.ShowEnd(mission._endDate, RemainTimeText);
    }

    private void CheckNew(int selectedGroup)
    {
        foreach (var (group, missions) in _groups)
        {
            GroupTabs.SetNew($"{group}", missions.Exists(static mission => Store.IsNew(mission._id)));
        }

        // The lookup can't miss, because the selected mission came from a tab of this dictionary,
        // and InitTabList selects anew whenever it replaces the dictionary.
        _groups[selectedGroup].ForEach(mission => MissionTabs.SetNew($"{mission._id}", Store.IsNew(mission._id)));
    }
}
