using ContentState = Brimoth.GuideContentsManager.State;

namespace Brimoth;

/// <summary>The bar that names the next step of the guide: a pending guide content, or else the current guide mission.</summary>
public sealed partial class GlobalMenu
{
    /// <summary>Above this team level no pointer invites a press.</summary>
    private const int LastGuidedLevel = 20;

    private (int ItemId, long Count) _guideReward;

    private Node GuideBar => Node.Require("GuideMission/MissionDetail");

    public void UpdateGuideMission()
    {
        if (UpdateGuideContents())
        {
            return;
        }

        var mission = GuideMissionManager.Instance.GetGuideMission();
        if (!mission._isReward && mission.GetDesignGuideMission() is { } row)
        {
            MissionProgressManager.Instance._isForce |= mission._curValue >= row._criteriaData._value;
            ShowGuideStep(TableManager.GetCriteriaDesc(row._criteriaData), mission._curValue, row._criteriaData._value, row._step);
            ShowGuideReward(row._rewardItemType, row._rewardItemValue);
        }
        else
        {
            GuideBar.SetActive(false);
        }
    }

    /// <summary>Shows the pending guide content; false when there is none.</summary>
    private bool UpdateGuideContents()
    {
        var contents = GuideContentsManager.Instance;
        if (contents.GetGuideContents() is not { } content)
        {
            return false;
        }

        contents.AutoCompleteState(content);
        var progress = contents.GetState(content.id) == ContentState.None ? 0 : 1;
        ShowGuideStep(Texts.Get(content.name), progress, goal: 1, content.step);
        ShowGuideReward(content.rewardType, content.rewardValue);
        return true;
    }

    private void InitGuideMission()
    {
        GuideBar.OnClick("", GuideMission);
        UpdateGuideMission();
    }

    private void ShowGuideStep(string name, long value, long goal, List<string> steps)
    {
        var bar = GuideBar;
        bar.SetActive(true);
        bar.SetText("Label_MissionName", name);
        bar.SetText("ProgressCount", $"{value:N0} / {goal:N0}");
        bar.SetGauge("Gauge", value, goal);
        var isComplete = bar.SetActive("Complete", value >= goal);
        bar.SetActive("Go", !isComplete && steps.Count > 0);
        bar.SetActive("Tutorial", steps.Count > 0 && Global.Instance.GetUserLevel() <= LastGuidedLevel);
    }

    private void ShowGuideReward(int itemId, long count)
    {
        if (_guideReward == (itemId, count))
        {
            return;
        }

        _guideReward = (itemId, count);
        var holder = GuideBar.Require("ItemCardPosition");
        holder.RemoveChildren();
        if (itemId > 0)
        {
            RewardCards.AddOne(holder, new ItemReward(itemId, count));
        }
    }

    private static void GuideMission(UIButton button)
    {
        var contents = GuideContentsManager.Instance;
        var mission = GuideMissionManager.Instance.GetGuideMission();
        if (contents.GetGuideContents() is { } content)
        {
            if (contents.GetState(content.id) == ContentState.None)
            {
                ShowPointer(content.step);
            }
            else
            {
                contents.ReqReward(content.id);
            }
        }
        else if (mission.GetDesignGuideMission() is { } row)
        {
            if (mission._curValue < row._criteriaData._value)
            {
                ShowPointer(row._step);
            }
            else
            {
                MissionProgressManager.Instance.ReqGuideMission(isRewardSync: true, button);
            }
        }
    }

    private static void ShowPointer(List<string> steps)
    {
        if (steps.Count > 0)
        {
            PopupManager.Instance.SetCloseAllPopup();
            (SceneDirector.GetCurScene()?._attachTopUI as AttachTopUI)?.HideMenuList();
            PopupManager.Open<PopupGuideTutorial>().InitPopup();
        }
    }
}
