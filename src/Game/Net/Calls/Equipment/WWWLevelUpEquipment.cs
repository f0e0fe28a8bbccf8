namespace Brimoth;

public sealed class WWWLevelUpEquipment : WWWData<LevelUpEquipmentReq, LevelUpEquipmentAck>
{
    public override bool IsGuarded => false;

    protected override bool ReportsSteps => true;

    public override bool Req()
    {
        // A snapshot: the player may level on while the request is queued, and it must match the price that was booked.
        var req = GetReq();
        req._equipment = new() { _itemId = req._equipment._itemId, _level = req._equipment._level, _levelExtend = req._equipment._levelExtend };
        return base.Req();
    }

    /// <summary>The client has applied the levels already.</summary>
    protected override void Ack(LevelUpEquipmentReq req, LevelUpEquipmentAck ack) => Gain(ack);
}

public sealed class LevelUpEquipmentReq : ReqParam
{
    /// <summary>As the client holds it after its own level-ups.</summary>
    public Equipment _equipment = new();
}

public sealed class LevelUpEquipmentAck : GoodsAck
{
    public Equipment _equipment = new();
}
