namespace Brimoth;

/// <summary>A normal stage was lost. The battle stands still until this closes.</summary>
public sealed class PopupBattleConquestResult_Fail : PopupOutcomeBase
{
    private const int TryAgainInText = 22124;

    public void InitPopup(BattleData battleData) => Present(battleData, Outcome.Lose, TryAgainInText);

    protected override void Next() => _battleData.TryAgain();
}
