namespace Brimoth;

/// <summary>The result of a floor of the trial tower.</summary>
public sealed class PopupBattleResultTrialTower : PopupTrialResultBase
{
    public void InitPopup(WWWBattleStageTrialTower call, BattleData battleData) => PresentTrial(call, call.GetAck(), battleData);

    protected override void Next() => BattleReturn.GotoMain();
}
