/*
 * Draws one mission row, and holds the claim path that single rows, the claim-all buttons and the
 * completion panel share.
 */
namespace Brimoth;

/// <summary>One row of a mission, on a <see cref="GoalRow"/>.</summary>
public sealed class MissionItem : Component
{
    private const int FinishAllText = 823003;

    private static MissionListManager Store => MissionListManager.Instance;

    /// <summary>Claims those of a mission's rows that are ready, in one request.</summary>
    public static void Claim(IEnumerable<DesignMissionList.Data> rows, UIButton button)
    {
        // States are read again at the press, so callers may pass rows of any state, and a row
        // claimed since the last refresh drops out.
        var ready = rows.Where(static row => Store.GetState(row) == RewardState.Ready).ToList();
        if (ready.Count == 0 || WWWMissionReward.IsClaiming)
        {
            return;
        }

        // The first row answers for all of them, so the rows passed in must belong to one mission.
        if (Store.IsOpen(ready[0].GetDesignMission()!))
        {
            MissionProgressManager.Instance.ReqMissionList(ready.ConvertAll(static row => row._id), button);
        }
        else
        {
            MsgBox.Notice(Texts.EventOver);
        }
    }

    public void Init(DesignMissionList.Data row)
    {
        Node.Name = $"{row._id}";
        var view = Node.Require<GoalRow>();
        var (value, goal) = Store.GetProgress(row);
        var reward = new ItemReward(row._rewardItemType, row._rewardItemValue);
        // Only a goal's value is capped: 12 of 10 is shown as 10. The completion row has no
        // criteria text of its own and gets a fixed one.
        if (row.IsCompletion)
        {
            view.Show(Texts.Get(FinishAllText), value, goal, reward);
        }
        else
        {
            view.ShowGoal(row._criteriaData, Math.Min(value, goal), reward);
        }

        view.SetState(Store.GetState(row), button => Claim([row], button));
    }
}
