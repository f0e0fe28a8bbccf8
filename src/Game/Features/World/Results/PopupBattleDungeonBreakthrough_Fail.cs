namespace Brimoth;

/// <summary>A floor of the dungeon was lost, or its win was not taken.</summary>
public sealed class PopupBattleDungeonBreakthrough_Fail : PopupOutcomeBase
{
    private const int BackInText = 22133;

    public void InitPopup(WWWData wwwData, BattleData battleData) => Present(battleData, OutcomeOf(wwwData, isWin: false), BackInText);

    protected override void Next() => BattleReturn.GotoMain();
}
