/*
 * Handles the answer to a treasure level-up: the treasure is stored, the goods booked and the
 * collection popup told.
 */
namespace Brimoth;

public sealed class WWWLevelUpTreasure : WWWData<LevelUpTreasureReq, LevelUpTreasureAck>
{
    protected override void Ack(LevelUpTreasureReq req, LevelUpTreasureAck ack)
    {
        // An answer without a treasure leaves the stored one as it is, but goods and popup are
        // still handled.
        if (ack._data is { } treasure)
        {
            TreasureManager.Instance.SetTreasure(treasure);
        }

        Gain(ack);
        PopupManager.Find<PopupCollection>()?.AckState(CollectionViewBase.AckState.TreasureLevelUp);
    }
}

public sealed class LevelUpTreasureReq : ReqParam
{
    public int _treasureId;

    /// <summary>The target level.</summary>
    public int _level;

    /// <summary>Rubies paid in place of the cost; 0 for none.</summary>
    public long _isCash;
}

public sealed class LevelUpTreasureAck : GoodsAck
{
    public TreasureData? _data;
}
