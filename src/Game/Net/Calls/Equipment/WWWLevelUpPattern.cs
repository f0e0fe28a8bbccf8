/*
 * Levels up a pattern: the answered pattern is stored and the goods booked first, because the
 * pattern view and detail popup are told afterwards. Each answer counts as one level-up.
 */
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

public sealed class WWWLevelUpPattern : WWWData<LevelUpPatternReq, LevelUpPatternAck>
{
    protected override void Ack(LevelUpPatternReq req, LevelUpPatternAck ack)
    {
        PatternManager.Instance.SetData(ack._data, contentsFunctionDataUpdate: true);
        Gain(ack);
        PopupManager.Find<PopupEquipment>()?.GetPatternView().LevelUpAck();
        PopupManager.Find<PopupEquipment_PatternDetailInfo>()?.LevelUpAck();
        AddMission(TYPE.Pattern_LvUpCount, 1);
    }
}

public sealed class LevelUpPatternReq : ReqParam
{
    public Pattern _data = new();
}

public sealed class LevelUpPatternAck : GoodsAck
{
    public Pattern _data = new();
}
