namespace Brimoth;

/// <summary>How often the player has watched an advertisement today, by what it was for.</summary>
public sealed class AdsManager
{
    private readonly Dictionary<(int Type, int DesignId), AdsData> _adsDataList = [];

    public bool _isInit;

    public void Init(List<AdsData> list)
    {
        Clear();
        UpdateAds(list);
        _isInit = true;
    }

    public void Clear()
    {
        _adsDataList.Clear();
        _isInit = false;
    }

    public void UpdateAds(List<AdsData>? list) => list?.ForEach(UpdateAds);

    public void UpdateAds(AdsData data) => _adsDataList[(data._type, data._designId)] = data;

    public AdsData? GetAdsData(int type, int designId) => _adsDataList.GetValueOrDefault((type, designId));
}
