namespace Brimoth;

/// <summary>The result of a trial; it leads back to the map of the trials.</summary>
public sealed class PopupBattleResultTrial : PopupTrialResultBase
{
    public void InitPopup(WWWBattleStageTrial call, BattleData battleData)
    {
        Present(battleData, OutcomeOf(call, battleData._result));
        if (call.IsApplied)
        {
            var ack = call.GetAck();
            WWWData.Gain(ack._items, ack._itemMoneys);
            ShowRewards(ack._rewards);
        }
    }

    protected override void GoOn() => BattleReturn.ToTrialMap();
}
