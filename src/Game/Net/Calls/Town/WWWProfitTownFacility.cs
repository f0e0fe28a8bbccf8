/*
 * Collects the profit of one facility or of all, books the goods and updates the town.
 */
namespace Brimoth;

public sealed class WWWProfitTownFacility : WWWData<ProfitTownFacilityReq, ProfitTownFacilityAck>
{
    protected override void Ack(ProfitTownFacilityReq req, ProfitTownFacilityAck ack)
    {
        Gain(ack);
        var collected = ack._facilitys ?? [];
        // Must come before SetFacility: ConvertAll looks up the facilities at once, so the popup
        // gets the entries held before the update beside the collected ones.
        var before = collected.ConvertAll(static facility => TownManager.Instance.GetFacility(facility._designId));
        TownManager.Instance.SetFacility(ack._facilitys, updateContentsFunction: true);
        PopupManager.Find<PopupTown>()?.AckProfit(collected, before);
        // Collecting from a single facility, or getting nothing, opens no reward list.
        if (req._facility is null && ack._rewards.Count > 0)
        {
            PopupManager.Open<PopupMailGetAll>().InitPopupTownProfit(ack._rewards);
        }
    }
}

public sealed class ProfitTownFacilityReq : ReqParam
{
    /// <summary>Absent for all.</summary>
    public TownFacility? _facility;
}

public sealed class ProfitTownFacilityAck : GoodsAck
{
    public List<ItemReward> _rewards = [];
    public List<TownFacility>? _facilitys;
}
