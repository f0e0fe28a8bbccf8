namespace Brimoth;

/// <summary>A floor of the dungeon was lost, or its win was not taken. Floors pay by keys, so it tells what the deepest one won pays.</summary>
public sealed class PopupBattleDungeonBreakthrough_Fail : PopupOutcomeBase
{
    private const int BackInText = 22133;
    private const int WonUpToText = 22134;

    public void InitPopup(WWWData wwwData, BattleData battleData)
    {
        Present(battleData, OutcomeOf(wwwData, isWin: false), BackInText);
        ShowDeepest(StageManager.Instance.GetLastStage(_designStage._worldId));
    }

    private void ShowDeepest(int won)
    {
        var floor = WorldEntry.RequireStage(_designStage._worldId, Math.Max(1, won));
        var panel = Node.Require("AniRoot/Deepest");
        panel.SetText("Floor", won > 0 ? Texts.Format(WonUpToText, won) : StageNames.Floor(floor));
        panel.SetActive("Cleared", won > 0);
        panel.SetActive("Ahead", won < 1);
        panel.Require<RewardRow>("Rewards").Show(floor.GetRewardList());
    }

    protected override void Next() => BattleReturn.GotoMain();
}
