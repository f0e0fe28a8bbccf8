namespace Brimoth;

/// <summary>How often the player has watched an advertisement today, by what it was for.</summary>
public sealed class AdsManager
{
    private readonly Dictionary<(int Type, int DesignId), AdsData> _adsDataList = [];

    /// <summary>The worlds whose daily entry an advertisement has paid, while no fight has begun with it.</summary>
    private readonly HashSet<int> _paidWorldIds = [];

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
        _paidWorldIds.Clear();
        _isInit = false;
    }

    public void UpdateAds(List<AdsData>? list) => list?.ForEach(UpdateAds);

    public void UpdateAds(AdsData data) => _adsDataList[(data._type, data._designId)] = data;

    public bool HasPaidEntry(int worldId) => _paidWorldIds.Contains(worldId);

    public void PayEntry(int worldId) => _paidWorldIds.Add(worldId);

    public void UseEntry(int worldId) => _paidWorldIds.Remove(worldId);

    public AdsData? GetAdsData(int type, int designId) => _adsDataList.GetValueOrDefault((type, designId));
}
