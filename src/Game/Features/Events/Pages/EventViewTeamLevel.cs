/*
 * Lists the team levels of an event with a reward for each. Build makes the rows in the order of
 * the reward list and scrolls to the first reward not yet taken. UpdateState then pairs rows and
 * rewards by position, so that order has to stay the same, and sets progress and button. A press
 * sends the level through Claim.
 */
namespace Brimoth;

/// <summary>A reward for each of some team levels.</summary>
public sealed class EventViewTeamLevel : EventViewOfKind<EventTeamLevel, EventTeamLevel.Data, EventTeamLevelUserData>
{
    private const int TargetText = 57505;
    private const int GoalText = 825003;

    private RowList Goals => Node.Require<RowList>("ItemList");

    protected override void Build()
    {
        Node.SetText("Label_EventTarget", TargetText, _data._levelMin, _data._levelMax);
        UpdateTimeLabel.Add(Node.Require("Label_Dday"), _data._endTime, UpdateTimeLabel.eType.Remain);
        Goals.Fill(_data._rewardList, (row, reward) =>
        {
            row.Name = $"Level{reward._rewardLevel}";
            Show(row, reward);
        });
        // When everything is taken, FirstOrDefault gives 0 and the list opens at its top.
        Goals.Focus(Enumerable.Range(0, _data._rewardList.Count).FirstOrDefault(index => !_userData.IsTaken(index)));
    }

    /// <summary>The team may reach a level while the page is open.</summary>
    protected override void UpdateState()
    {
        foreach (var (index, (row, reward)) in Goals.Rows.Zip(_data._rewardList).Index())
        {
            Show(row, reward);
            // The user record is asked by position in the list, while the claim names the level
            // itself.
            row.Require<GoalRow>().SetState(_data.GetState(_userData, index), button => Claim(reward._rewardLevel, button));
        }
    }

    /// <summary>
    /// The user's level is read anew at each call, which lets UpdateState move the progress.
    /// </summary>
    private static void Show(Node row, EventTeamLevel.Data.rewardData reward) => row.Require<GoalRow>().Show(
        Texts.Format(GoalText, reward._rewardLevel), Global.Instance.GetUserLevel(), reward._rewardLevel,
        new ItemReward(reward._rewardType, reward._rewardValue));

    private void Claim(int level, UIButton button) =>
        WebConnector.Add<WWWEventTeamLevelReward>().Send(req => (req._eventIdx, req._rewardLevel) = (_eventList._eventIdx, level), button);
}
