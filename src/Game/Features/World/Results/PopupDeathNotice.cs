namespace Brimoth;

/// <summary>The hero has fallen in a fight that goes on without him. He rises when this closes.</summary>
public sealed class PopupDeathNotice : PopupResultBase
{
    private const int RisesInText = 22103;

    public void InitPopup(BattleData battleData)
    {
        _battleData = battleData;
        StartCountdown("AniRoot/CountLabel", RisesInText);
    }

    protected override void Next() => AutoStageMove.Instance.AfterDeath(_battleData);
}
