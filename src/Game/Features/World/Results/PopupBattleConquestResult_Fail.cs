namespace Brimoth;

/// <summary>A normal stage was lost. The battle stands still until this closes.</summary>
public sealed class PopupBattleConquestResult_Fail : PopupOutcomeBase
{
    private const int TryAgainInText = 22124;

    public void InitPopup(BattleData battleData) => Present(battleData, Outcome.Lose, TryAgainInText);

    protected override void Next()
    {
        // A hero who ran out of time begins the new try unhurt too.
        _battleData.UserSummon(isContinueHPMP: false);
        AutoStageMove.Instance.After(_battleData, isWin: false);
    }
}
