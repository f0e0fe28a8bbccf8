namespace Brimoth;

/// <summary>
/// Timed bonuses for watching ads. Their time runs down only when it is reported to the server, so that both sides hold the
/// same. With ad removal they are renewed automatically.
/// </summary>
public sealed class AdsBuffManager : BonusSource
{
    private const int BoostOverText = 828008;
    private const float BoostOverSeconds = 4;

    /// <summary>An automatic renewal is on its way.</summary>
    public bool _isBuffReq;

    private readonly OrderedDictionary<int, AdsBuffData> _adsBuffList = [];
    private bool _isInit;
    private DateTime _startTime;
    private int _checkIndex;

    public void Init(List<AdsBuffData> list, bool contentsFunctionDataUpdate)
    {
        _adsBuffList.Clear();
        list.ForEach(Store);
        UpdateContentsFunctionIf(contentsFunctionDataUpdate);
        _startTime = Util.GetCurrentTime();
        _isInit = true;
    }

    public void Clear()
    {
        _adsBuffList.Clear();
        _isInit = _isBuffReq = false;
        _checkIndex = 0;
    }

    // ---- Records

    public void UpdateAdsBuff(AdsBuffData buff) => UpdateAdsBuff([buff]);

    public void UpdateAdsBuff(List<AdsBuffData> list)
    {
        list.ForEach(Store);
        UpdateContentsFunctionIf(list.Count > 0);
    }

    public IReadOnlyDictionary<int, AdsBuffData> GetAdsBuffList() => _adsBuffList;

    public AdsBuffData? GetAdsBuffData(int buffType) => _adsBuffList.GetValueOrDefault(buffType);

    public int GetActiveCount() => _adsBuffList.Values.Count(static buff => buff._buffRemainTimeSeconds > 0);

    private void Store(AdsBuffData buff)
    {
        if (buff._buffType > 0)
        {
            _adsBuffList[buff._buffType] = buff;
        }
    }

    // ---- Time

    /// <summary>The moment up to which used time is reported: the records' seconds count from here.</summary>
    public DateTime GetStartTime() => _startTime;

    /// <summary>Takes the whole seconds since the last report off the buffs, and gives them for the request that reports them.</summary>
    public int TakeUsedSeconds()
    {
        var seconds = _isInit ? Math.Max(0, Num.ToInt((Util.GetCurrentTime() - _startTime).TotalSeconds)) : 0;
        UpdateStartTime(seconds);
        return seconds;
    }

    public void UpdateStartTime(int seconds)
    {
        var activeCount = GetActiveCount();
        _startTime = _startTime.AddSeconds(seconds);
        foreach (var buff in _adsBuffList.Values)
        {
            AdsBuffRules.Use(buff, seconds);
        }

        if (GetActiveCount() != activeCount)
        {
            var power = PartyManager.Instance.GetCurrentPartyBattleStat();
            Global.Instance.ChangeApartFromGrowth(UpdateContentsFunction);
            TellLoss(power, PartyManager.Instance.GetCurrentPartyBattleStat());
        }
    }

    /// <summary>Power opens stages, so its loss needs a reason. With ad removal the buff is back at once.</summary>
    private static void TellLoss(double before, double after)
    {
        if (after < before && !Global.Instance._gameData.IsNoAds)
        {
            var (had, has) = (UnitNumberLabel.ConvertUnitText(before), UnitNumberLabel.ConvertUnitText(after));
            InstanceMsg.AddMsg(Texts.Format(BoostOverText, had, has), duration: BoostOverSeconds);
        }
    }

    // ---- Renewing

    /// <summary>Reports a watched ad; the answer brings the longer buff.</summary>
    public void ReqPlayAds(int buffType)
    {
        var www = WebConnector.Add<WWWPlayAds>();
        var req = www.GetReq();
        req._adsBuffType = buffType;
        req._adsBuffUseTimeSeconds = TakeUsedSeconds();
        www._callBack = static _ => PopupManager.Find<PopupAdsBuff>()?.UpdateAdsBuffList();
        www.Req();
    }

    /// <summary>Looks at one buff each time, in turn, and renews it if it is due.</summary>
    public void CheckAutoEnable()
    {
        if (!_isInit || _isBuffReq || !Global.Instance._gameData.IsNoAds
            || !StageManager.Instance.IsClearStage(TableManager.Get<DesignGameConfig>()?._openAdsBuff ?? 0)
            || TableManager.Get<DesignAdsBuff>()?._data is not { Count: > 0 } rows)
        {
            return;
        }

        var row = rows[_checkIndex];
        _checkIndex = (_checkIndex + 1) % rows.Count;
        if (AdsBuffRules.GetWaitMinutes(row, GetAdsBuffData(row._id)) == 0)
        {
            Renew(row);
        }
    }

    /// <summary>The buff counts at once. As on the server, the used time is taken off before the new time is added.</summary>
    private void Renew(DesignAdsBuff.Data row)
    {
        _isBuffReq = true;
        ReqPlayAds(row._id);
        var buff = GetAdsBuffData(row._id) ?? new() { _buffType = row._id };
        AdsBuffRules.Watch(row, buff, Util.GetCurrentTime());
        Global.Instance.ChangeApartFromGrowth(() => UpdateAdsBuff(buff));
    }

    protected override void AddBonuses(List<ContentsFunctionData> list) => list.AddAdsBuffs(_adsBuffList.Values);
}
