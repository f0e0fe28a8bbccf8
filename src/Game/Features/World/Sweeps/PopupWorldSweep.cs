/*
 * Picks the stage to sweep as the popup opens, refuses until that stage has been fought, and sends
 * the chosen count as a SweepRequest.
 */
namespace Brimoth;

/// <summary>Sweeps the highest cleared stage of a world.</summary>
public sealed class PopupWorldSweep : PopupSweepBase
{
    protected override string AdsPlacement => $"worldTowerSweep_{_designStage._worldId}";

    public void InitPopup(int worldId)
    {
        var isScarecrow = TableManager.Require<DesignWorld>().Require(worldId).IsScarecrow();
        // A last stage of 0 becomes stage 1, which CheckFought turns down while it is not cleared.
        // A scarecrow world takes stage 1 whatever was cleared.
        Show(WorldEntry.RequireStage(worldId, isScarecrow ? 1 : Math.Max(1, StageManager.Instance.GetLastStage(worldId))));
    }

    protected override bool CheckFought()
    {
        var hasFought = _designStage.GetDesignWorld()!.IsScarecrow()
            ? Global.Instance._dealRankingData.HasDamage(_designStage._worldId)
            : StageManager.Instance.IsClear(_designStage);
        if (!hasFought)
        {
            InstanceMsg.AddMsg(Texts.FightFirst);
        }

        return hasFought;
    }

    protected override void Send(int count, bool isAds, UIButton? button) => new SweepRequest(_designStage, count, isAds).Send(button);
}
