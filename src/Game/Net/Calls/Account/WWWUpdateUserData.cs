namespace Brimoth;

public sealed class WWWUpdateUserData : WWWData<UpdateUserDataReq, UpdateUserDataAck>
{
    public override short Tries => 255;

    protected override void Ack(UpdateUserDataReq req, UpdateUserDataAck ack)
    {
        var buffs = Global.Instance.Records.Get<GetPlayAdsAck>()._adsBuffList;
        foreach (var changed in ack._adsBuffList)
        {
            buffs.RemoveAll(buff => buff._buffType == changed._buffType);
            buffs.Add(changed);
        }

        if (ack._adsBuffList.Count > 0)
        {
            Global.Instance._adsBuffBonuses.UpdateContentsFunction();
        }
    }
}

public sealed class UpdateUserDataReq : ReqParam
{
    public double BattlePoint_DECIMAL;

    /// <summary>False for the report of the time played.</summary>
    public bool IsUpdateBattlePoint = true;
    public bool IsUpdateSchedule3;

    /// <summary>Since the last report.</summary>
    public int _adsBuffUseTimeSeconds;
}

public sealed class UpdateUserDataAck : AckParam
{
    public List<AdsBuffData> _adsBuffList = [];
}
