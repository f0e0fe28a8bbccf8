/*
 * Shows a single mission as a list of rows with a claim-all button and a banner. InitMissionView
 * has to run first: it sets _mission and the hidden row template, then asks for the mission list.
 * UpdateView redraws everything from the store and can be repeated.
 */
namespace Brimoth;

/// <summary>The page of one mission in the event hub ("Prefab_Mission").</summary>
public sealed class MissionView : EventPage
{
    private const string DefaultRow = "Prefab_Mission_Reward";

    private DesignMission.Data _mission = null!;

    private static MissionListManager Store => MissionListManager.Instance;

    public void InitMissionView(int missionId)
    {
        _mission = TableManager.Require<DesignMission>().Require(missionId);
        var row = Node.Require("List_Item")
            .AddTemplate(PopupEvent.PageFolder, _mission._rewardPrefabName.Length > 0 ? _mission._rewardPrefabName : DefaultRow);
        row.Name = "Row";
        // UpdateView requires this component on each row that the list makes from the template.
        row.Add<MissionItem>();
        row.SetActive(false);
        MissionProgressManager.Instance.ReqMissionList();
    }

    public override void UpdateView()
    {
        // OrderBy is stable, so rows of equal rank keep the order of the table.
        var rows = MissionRules.GetRows(_mission._id).OrderBy(static row => Store.GetState(row).Rank()).ToList();
        Node.Require<RowList>("List_Item").Recycle(rows, static (node, row) => node.Require<MissionItem>().Init(row));
        Node.ShowAllGet(Store.CheckMissionRewardOpen(_mission._id), button => MissionItem.Claim(rows, button));
        UpdateBanner();
    }

    private void UpdateBanner()
    {
        var banner = Node.Require<MissionBanner>("Banner");
        banner.SetName(_mission._name);
        // A repeating mission counts down to the daily reset only while it outlasts that reset. On
        // its last day the real end is shown instead.
        if (_mission._replay && _mission._endDate > Util.GetNextDay(1))
        {
            banner.ShowDailyReset();
        }
        else
        {
            banner.ShowEnd(_mission._endDate);
        }
    }
}
