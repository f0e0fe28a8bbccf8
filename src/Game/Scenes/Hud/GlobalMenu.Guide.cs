namespace Brimoth;

/// <summary>The bar that names the next step of the guide: a pending guide content, or else the current guide mission.</summary>
public sealed partial class GlobalMenu
{
    /// <summary>Above this team level no pointer invites a press.</summary>
    private const int LastGuidedLevel = 20;

    private (int ItemId, long Count) _guideReward;
    private GuideGoal? _guideGoal;

    private Node GuideBar => Node.Require("GuideMission/MissionDetail");

    public void UpdateGuideMission()
    {
        GuideContentsManager.Instance.AutoCompleteState();
        GuideMissionManager.Instance.CompleteIfExhausted();
        if (GuideGoal.Current is { } goal)
        {
            ShowGuideGoal(goal);
            NoteIfReached(goal);
            ShowGuideReward(goal.RewardItemId, goal.RewardCount);
        }
        else
        {
            GuideBar.SetActive(false);
            _guideGoal = null;
        }
    }

    private void InitGuideMission()
    {
        GuideBar.OnClick("", GuideMission);
        RoadSignNode.OnClick("", FollowRoadSign);
        GuideMissionManager.Instance.Recount();
        UpdateGuideMission();
        GuideRewards.Instance.GoOn();
    }

    private void ShowGuideGoal(GuideGoal goal)
    {
        var bar = GuideBar;
        if (!goal.IsReached && _guideGoal?.IsReached == true)
        {
            // Whoever presses "Claim" twice doesn't want to be led on.
            bar.Require<Collider>().Renew();
        }

        bar.SetActive(true);
        bar.SetText("Label_MissionName", goal.Text);
        bar.SetText("ProgressCount", goal.ProgressText);
        bar.SetGauge("Gauge", goal.Progress, goal.Target);
        bar.SetActive("Complete", goal.IsReached);
        var hasPointer = bar.SetActive("Go", !goal.IsReached && goal.Steps.Count > 0);
        bar.SetActive("Fighting", !goal.IsReached && !hasPointer);
        bar.SetActive("Tutorial", (hasPointer || goal.IsReached) && Global.Instance.GetUserLevel() <= LastGuidedLevel);
    }

    /// <summary>
    /// The server hears of it once. Most goals are reached in a screen or a world that hides the bar, and are announced there. A goal that is
    /// met when the claim of another brings it up is claimed with that.
    /// </summary>
    private void NoteIfReached(GuideGoal goal)
    {
        var before = _guideGoal?.Text == goal.Text ? _guideGoal : null;
        _guideGoal = goal;
        if (!goal.IsReached || before?.IsReached == true)
        {
            return;
        }

        MissionProgressManager.Instance._isForce = true;
        if (before is not null && !WWWGuideMissionReward.IsClaiming
            && (PopupManager.Instance.IsAnyScreenOpen() || !GuideBar.ActiveInHierarchy))
        {
            QuickNotice.Instance?.Add(QuickNoticeInfo.NoticeType.Guide);
        }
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
        switch (GuideGoal.Current)
        {
            case { IsReached: true }:
                GuideGoal.Claim(button);
                break;
            case { Steps.Count: > 0 }:
                ShowPointer(static () => GuideGoal.Current);
                break;
            case { } goal:
                goal.TellToFightOn();
                break;
        }
    }

    // ---- The way on

    private Node RoadSignNode => Node.Require("GuideMission/RoadSign");

    /// <summary>
    /// It is silent about the power that the guide's bar asks for already, and hides below the open record: then a red dot shows the way on.
    /// </summary>
    private void UpdateRoadSign()
    {
        var sign = RoadSign.Find(_stage);
        var isOpen = sign?.State == RoadState.Open;
        var isNews = sign is not null && (isOpen || _guideGoal?.Text != GuideGoal.GetGrowthText(sign.Stage));
        var isShown = RoadSignNode.SetActive("", isNews && !BattleRecordManager.Instance._isShow);
        Node.SetActive($"{AutoNextToggle}/Off/New", isOpen && !isShown);
        if (isShown)
        {
            RoadSignNode.SetText("Label", sign!.Text);
            RoadSignNode.ShowOnly($"Icon/{sign.State}");
        }
    }

    private void FollowRoadSign()
    {
        switch (RoadSign.Find(_stage))
        {
            case { State: RoadState.Open, Stage: var open }:
                Stages.SetAutoNextStage(_world, isArmed: true, isChecked: true);
                Stages.AdvanceTo(open);
                break;
            case { Stage: var barred }:
                ShowPointer(() => RoadSign.Find(_stage) is { State: not RoadState.Open } sign && sign.Stage == barred
                    ? GuideGoal.ToGrowFor(barred)
                    : null);
                break;
        }
    }

    private static void ShowPointer(Func<GuideGoal?> findGoal)
    {
        PopupManager.Instance.SetCloseAllPopup();
        (SceneDirector.GetCurScene()?._attachTopUI as AttachTopUI)?.HideMenuList();
        PopupManager.Open<PopupGuideTutorial>().InitPopup(findGoal);
    }
}
