/*
 * Fills the display of one reward step from its table rows and from the progress and claims held
 * by SpecialMissionManager. Init must run first, since the other methods read the two rows it
 * stores. It draws the texts, the bar and both tracks once, and a press on a track's button comes
 * back through Claim, which hands the step to the store.
 */
namespace Brimoth;

/// <summary>One step of a special mission: its goal, and its reward on the normal and on the premium track.</summary>
public sealed class SpecialMissionRewardItem : Component
{
    private const int NeedsKeyText = 823030;
    private const float NeedsKeySeconds = 3;

    private DesignSpecialMission.Data _designSpecialMission = null!;
    private DesignSpecialMission.RewardData _rewardData = null!;

    private static SpecialMissionManager Store => Global.Instance._specialMissionManager;

    public void Init(DesignSpecialMission.Data designSpecialMission, int index)
    {
        (_designSpecialMission, _rewardData) = (designSpecialMission, designSpecialMission.GetRewardData(index)!);
        Node.Name = $"{_rewardData._criteriaValue}";
        Node.SetText("Label", Describe());
        Node.SetText("Milestone", $"{index + 1}");
        UpdateGraph(designSpecialMission.GetRewardData(index - 1)?._criteriaValue ?? 0);
        ShowSide("Normal", _rewardData._normalReward, isPremium: false);
        ShowSide("Special", _rewardData._premiumReward, isPremium: true);
        var isLocked = Node.SetActive("Special/Lock", !Global.Instance.IsSpecialMissionPremium(designSpecialMission._id));
        Node.SetActive("Special/Ready/New", !isLocked);
    }

    private string Describe()
    {
        if (_designSpecialMission._criteriaType != (int)DesignCriteria.Data.TYPE.StageClear_Target3)
        {
            return Texts.Format(_designSpecialMission._description, _rewardData._criteriaValue);
        }

        // Criteria values number the stages from 1 across all regions, so 1 comes off before the
        // division and goes back on after. If a region had 10 stages, 20 would give 19, then 1
        // remainder 9: region 2, stage 10.
        var (region, stage) = Math.DivRem(_rewardData._criteriaValue - 1, StageManager.LastNormalStage);
        return Texts.Format(_designSpecialMission._description, stage + 1, region + 1);
    }

    /// <summary>The bar is the way from the step before; the numbers are the whole count.</summary>
    private void UpdateGraph(int from)
    {
        var goal = _rewardData._criteriaValue;
        // Capped at the goal, so equality below means reached. From 10 to 30 with 15 counted, the
        // bar gets 5 of 20 and the text 15 / 30.
        var value = Math.Min(Store.GetValue(_designSpecialMission), goal);
        Node.SetOn("Milestone", value == goal);
        Node.SetGauge("Graph", value - from, goal - from);
        Node.SetText("Graph", $"{value:N0} / {goal:N0}");
    }

    private void ShowSide(string path, ItemReward reward, bool isPremium) => Node.Require<RewardStep>(path)
        .Show("", reward, Store.GetState(_designSpecialMission, _rewardData, isPremium), button => Claim(isPremium, button));

    private void Claim(bool isPremium, UIButton button)
    {
        // GetState calls a reached premium step ready even without the premium track, so ownership
        // is checked here.
        if (isPremium && !Global.Instance.IsSpecialMissionPremium(_designSpecialMission._id))
        {
            InstanceMsg.AddMsg(NeedsKeyText, duration: NeedsKeySeconds);
            return;
        }

        List<int> step = [_rewardData._criteriaValue];
        Store.Claim(_designSpecialMission._id, isPremium ? [] : step, isPremium ? step : [], button);
    }
}
