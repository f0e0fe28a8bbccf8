namespace Brimoth;

/// <summary>The result of a floor of the trial tower.</summary>
public sealed class PopupBattleResultTrialTower : PopupTrialResultBase
{
    public void InitPopup(WWWBattleStageTrialTower call, BattleData battleData)
    {
        Present(battleData, OutcomeOf(call, battleData._result));
        if (call.IsApplied)
        {
            var ack = call.GetAck();
            WWWData.Gain(ack._items, ack._itemMoneys);
            ShowRewards(ack._rewards);
        }
    }

    protected override void GoOn() => BattleReturn.ToMain();
}
