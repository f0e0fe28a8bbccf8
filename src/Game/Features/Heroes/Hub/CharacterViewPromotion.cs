/*
 * Lists the stages of the first promotion world as ranks and keeps the chosen one in _selectStage.
 * Init loads the list and must come before anything else here; after that FocusStage is the one
 * way to change the rank, also for the pager. It redraws the rank, its rewards and the ladder, and
 * ends in UpdateView, which can also run alone to refresh the cleared and locked states.
 */
namespace Brimoth;

/// <summary>The promotion tab: shows one rank at a time with its rewards, and starts its fight.</summary>
public sealed class CharacterViewPromotion : CharacterTab
{
    private const int ClearFirstText = 20425;
    private const int RankFirstText = 819001;

    private static readonly Color Unearned = Util.GetColor(96, 104, 160);

    private List<DesignStage.Data> _stageList = [];

    /// <summary>Counted from 1.</summary>
    private int _selectStage = 1;

    private static StageManager Stages => StageManager.Instance;

    /// <summary>
    /// Valid only while _selectStage lies between 1 and the number of stages.
    /// </summary>
    private DesignStage.Data Selected => _stageList[_selectStage - 1];

    /// <summary>Selects the first rank that is not earned yet.</summary>
    public void Init()
    {
        var worldId = TableManager.Require<DesignWorld>()._promotionWorldIdList[0];
        // The order matters, since a stage's place in this list is its rank: rank 1 is entry 0.
        _stageList = [.. TableManager.Require<DesignStage>().GetDataFromWorld(worldId)!.Values.OrderBy(stage => stage._stage)];
        Node.OnClick("Buttons/StartBtn/On", Start);
        // With 10 ranks and a last stage of 4 this selects 5; with a last stage of 10 it stays at
        // 10 instead of running past the list.
        FocusStage(Math.Min(Stages.GetLastStage(worldId) + 1, _stageList.Count));
    }

    public void FocusStage(int stage)
    {
        _selectStage = stage;
        UpdateSelectInfo();
    }

    /// <summary>The battle behind the screen may clear the stage that unlocks a rank.</summary>
    public override void UpdateView()
    {
        var isCleared = Stages.IsClear(Selected);
        // A cleared rank needs no lock reason, so its hall is lit even if the conditions would
        // fail.
        var lockReason = isCleared ? null : FindLockReason(Selected);
        Node.SetActive("ClearLabel", isCleared);
        Node.SetActive("Gift/Taken", isCleared);
        Node.SetActive("Gift/FirstClearReward", !isCleared);
        Node.SetActive("Buttons/StartBtn", !isCleared);
        Node.SetOn("Buttons/StartBtn", lockReason is null);
        Node.SetText("ConditionLabel", lockReason ?? "");
        Node.SetActive("Hall/Lock", lockReason is not null);
        Node.SetActive("Hall/Light", lockReason is null);
    }

    /// <summary>Why the fight can't be started; null when it can.</summary>
    private static string? FindLockReason(DesignStage.Data stage)
    {
        // The required stage is tested before the rank order, so its more exact message wins when
        // both block the fight. If the table has no such stage, only IsOpen decides.
        if (stage._startCondition == DesignStage.Data.Condition.WorldId
            && TableManager.Require<DesignStage>().GetData(stage._startConditionValue) is { } needed
            && !Stages.IsClear(needed))
        {
            var world = TableManager.Require<DesignWorld>().Require(needed._worldId);
            return Texts.Format(ClearFirstText, world._order, needed._stage, Texts.Get(world._name));
        }

        return Stages.IsOpen(stage) ? null : Texts.Get(RankFirstText);
    }

    private void UpdateSelectInfo()
    {
        var stage = Selected;
        Node.SetIcon("Hall/RankIcon", stage._sprite);
        Node.Require<Pager>("StageSelect").Show(_selectStage, _stageList.Count, FocusStage, Texts.Get(stage._name));
        // The ladder is filled again on each change of rank, because ShowRung marks the selected
        // rung.
        Node.FillGrid("Ladder/Grid", Node.Require("Ladder/Rung"), _stageList, ShowRung);

        var bonuses = stage._getArtifact.SelectMany(id => TableManager.Require<DesignArtifact>().Require(id)._contentsFunctionData);
        Node.FillGrid("ClearReward/Grid", Node.Require("ClearReward/Prefab_RewardLabel"), bonuses, (line, bonus) =>
            line.SetText("", TableManager.GetContentsFunctionDesc(bonus)));
        Node.Require<RewardRow>("Gift/FirstClearReward").Show(stage._firstRewardItemType, stage._firstRewardItemValue);
        UpdateView();
    }

    private void ShowRung(Node rung, DesignStage.Data stage)
    {
        rung.SetIcon("Icon", stage._sprite);
        rung.SetColor("Icon", Stages.IsClear(stage) ? Color.White : Unearned);
        rung.SetActive("Select", stage == Selected);
    }

    private void Start() => Global.Instance.ChangeScene(Selected._id, SceneNames.Main, SceneDirector.LoadingType.Fade, skipSkillSelect: false);
}
