using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

public sealed class WWWMergePattern : WWWData<MergePatternReq, MergePatternAck>
{
    protected override void Ack(MergePatternReq req, MergePatternAck ack)
    {
        var result = PatternManager.Instance.NewPattern(ack._list);
        PatternManager.Instance.SetData(ack._list, contentsFunctionDataUpdate: true);
        Gain(ack);
        PopupManager.Find<PopupEquipment_PatternMerge>()?.AckMerge();

        // Opened while the answer was on its way, it may show a pattern that is used up now.
        PopupManager.Find<PopupEquipment_PatternDetailInfo>()?.Close();
        PopupManager.Find<PopupEquipment>()?.GetPatternView().MakeList();
        PopupManager.Open<PopupEquipment_PatternMergeResult>().InitPopup(result, Inventory.GetReward(ack._items, ack._itemMoneys));
        AddMission(TYPE.Pattern_MergeCount, 1);
        if (result?.GetDesignPattern() is { } row)
        {
            AddMission(TYPE.Pattern_Get_Target, 1, row.grade);
        }
    }
}

public sealed class MergePatternReq : ReqParam
{
    /// <summary>The one that stays first, then the material.</summary>
    public List<Pattern> _list = [];
}

public sealed class MergePatternAck : GoodsAck
{
    /// <summary>Consumed ones have no row id.</summary>
    public List<Pattern> _list = [];
}
