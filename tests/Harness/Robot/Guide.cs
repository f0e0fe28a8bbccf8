namespace Brimoth.Harness;

/// <summary>Does what the guide bar says: takes its rewards, and presses wherever its pointer points.</summary>
internal sealed class Guide(Hands hands, Advance advance)
{
    private const string Bar = "GuideMission/MissionDetail";
    private const string Sign = "GuideMission/RoadSign";
    private const float PointerSeconds = 0.3f;
    private const float HoldSeconds = 2;
    private const int HoldText = 823042;
    private const int MostGoalsAtOnce = 8;

    private static readonly TimeSpan Retry = TimeSpan.FromSeconds(90);

    /// <summary>For one goal; whoever still can't afford it then lives on as before.</summary>
    private static readonly TimeSpan LongestSaving = TimeSpan.FromMinutes(5);

    private (string Goal, string? Progress, string? Way) _lastAttempt;
    private DateTime _retryTime;
    private DateTime _nextSign;
    private (string Goal, DateTime Start) _saving = ("", default);

    /// <summary>What the bar asks for; empty when the guide is through.</summary>
    public static string Goal => GuideGoal.Current?.Text ?? "";

    /// <summary>How many goals lie behind. It falls while the guide comes back to a floor that it had passed over.</summary>
    public static int Reached
    {
        get
        {
            var (record, missions) = (GuideMissionManager.Instance.GetGuideMission(), TableManager.Require<DesignGuideMission>());
            var order = record._isReward ? int.MaxValue : missions.Require(record._missionId)._order;
            return missions._data.Count(row => row._order < order) + TableManager.Require<DesignGuideContents>()._data
                .Count(row => GuideContentsManager.Instance.GetState(row.id) == GuideContentsManager.State.Reward);
        }
    }

    /// <summary>The floors that were won in other worlds for a goal.</summary>
    public int Floors { get; private set; }

    /// <summary>The goal costs more than there is, and nothing else is bought for a while.</summary>
    public bool IsSaving => _saving.Goal == Goal && Game.Now < _saving.Start + LongestSaving;

    private HeadlessGame Game => hands.Game;

    public void Follow() => Hands.Repeat(TryGoal, MostGoalsAtOnce);

    /// <summary>Goes on, or to more power.</summary>
    public void FollowSign()
    {
        if (Game.Now >= _nextSign && hands.Press(Sign))
        {
            _nextSign = Game.Now + Retry;
            Hands.Repeat(HoldPointer);
        }
    }

    /// <summary>False when there is nothing to try now.</summary>
    private bool TryGoal()
    {
        Hands.Repeat(() => Game.Shows($"{Bar}/Complete") && hands.Use(Bar));
        SaveForGoal();
        var attempt = (Goal, Progress: Game.Shows($"{Bar}/Go") ? Game.Text($"{Bar}/ProgressCount") : null, Way: GuideGoal.Current?.Steps.LastOrDefault());
        if (attempt.Progress is null || (attempt == _lastAttempt && Game.Now < _retryTime))
        {
            return false;
        }

        (_lastAttempt, _retryTime) = (attempt, Game.Now + Retry);
        var (world, floors) = (WorldOfGoal, StageManager.Instance.GetLastStage(WorldOfGoal));
        hands.Press(Bar);
        Hands.Repeat(PressPointer);
        SaveForGoal();

        // The back key would leave the map of the trials again, while that fades in.
        Game.Until(() => !SceneDirector.Instance.IsChangeScene() && !Game.IsOpen<PopupLock>(), "the way's end is reached");
        if (SceneDirector.GetCurScene() is WorldScene && GuideMissionManager.Instance.GetGuideMission().GetDesignGuideMission() is { } goal)
        {
            EnterTrial(goal._criteriaData._conditionList[0]);
        }

        Game.Until(() => !Game.IsOpen<PopupStageInfo_Party>(), "the party is complete");
        advance.FinishSideBattle();
        Floors += StageManager.Instance.GetLastStage(world) - floors;
        return true;
    }

    private void SaveForGoal()
    {
        if (GuideGoal.Current is { Missing: not null } && _saving.Goal != Goal)
        {
            _saving = (Goal, Game.Now);
        }
    }

    /// <summary>0 unless it asks for a floor of another world.</summary>
    private static int WorldOfGoal
    {
        get
        {
            var criteria = GuideMissionManager.Instance.GetGuideMission().GetDesignGuideMission()?._criteriaData;
            var stage = criteria?._type == (int)DesignCriteria.Data.TYPE.StageClear_Target
                ? TableManager.Require<DesignStage>().Require(criteria._conditionList[0])
                : null;
            return stage?.GetDesignWorld()?.IsNormalWorld() == false ? stage._worldId : 0;
        }
    }

    /// <summary>The pointer ends at the map of the trials, which marks what is new there.</summary>
    private void EnterTrial(int stageId)
    {
        hands.BackTo(null);
        if (TableManager.Require<DesignStage>().GetData(stageId) is { } stage && hands.PressTrial(stage._worldId))
        {
            advance.Fight("BattleStart");
        }
    }

    /// <summary>Holds it where its hint says so, which gains many levels at once.</summary>
    private bool HoldPointer() => Game.Shows("Hint/Tip/Label") && Game.Text("Hint/Tip/Label") == Texts.Get(HoldText)
        ? hands.Hold("TouchPosition", HoldSeconds)
        : PressPointer();

    private bool PressPointer()
    {
        Game.Wait(PointerSeconds);
        return Game.IsOpen<PopupGuideTutorial>() && hands.Press("TouchPosition");
    }
}
