namespace Brimoth;

/// <summary>The result of a trial; it leads back to the map of the trials.</summary>
public sealed class PopupBattleResultTrial : PopupTrialResultBase
{
    public void InitPopup(WWWBattleStageTrial call, BattleData battleData) => PresentTrial(call, call.GetAck(), battleData);

    protected override void Next() => BattleReturn.GotoTrialMap();
}
