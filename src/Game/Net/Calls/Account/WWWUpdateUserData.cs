namespace Brimoth;

public sealed class WWWUpdateUserData : WWWData<UpdateUserDataReq, UpdateUserDataAck>
{
    public override short Tries => PersistentTries;

    protected override void Ack(UpdateUserDataReq req, UpdateUserDataAck ack) =>
        Global.Instance._adsBuffManager.UpdateAdsBuff(ack._adsBuffList);
}

public sealed class UpdateUserDataReq : ReqParam
{
    public double BattlePoint_DECIMAL;

    /// <summary>False for the report of the time played.</summary>
    public bool IsUpdateBattlePoint = true;
    public bool IsUpdateSchedule3;

    /// <summary>Seconds that the advertisement's bonus ran since the last report.</summary>
    public int _adsBuffUseTimeSeconds;
}

public sealed class UpdateUserDataAck : AckParam
{
    public List<AdsBuffData> _adsBuffList = [];
}
