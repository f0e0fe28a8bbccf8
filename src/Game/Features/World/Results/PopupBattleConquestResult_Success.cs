namespace Brimoth;

/// <summary>A normal stage is won. The battle stands still until this closes.</summary>
public sealed class PopupBattleConquestResult_Success : PopupResultBase
{
    public void InitPopup(BattleData battleData)
    {
        _battleData = battleData;
        Node.SetText("AniRoot/StageLabel", StageNames.Of(_designStage));
        battleData.Cheer();
        PlayAndClose();
    }

    protected override void Next() => AutoStageMove.Instance.After(_battleData, isWin: true);
}
