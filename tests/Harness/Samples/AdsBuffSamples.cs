/*
 * Builds the samples of the ad buff popup, all reached by the same button on the main screen. They
 * differ in what Prepare does to the account; Fresh leaves it alone.
 */
namespace Brimoth.Harness;

public sealed class AdsBuffSamples : IScreenSamples
{
    public IEnumerable<Sample> All =>
    [
        Sample.Reach<PopupAdsBuff>("Fresh", Open),
        Sample.Reach<PopupAdsBuff>("Running", Open) with { Prepare = RunBuffs },
        Sample.Reach<PopupAdsBuff>("HighestLevel", Open) with { Prepare = static call => call.SetHighestLevel() },
        Sample.Reach<PopupAdsBuff>("NoAds", Open) with
        {
            Prepare = call =>
            {
                RunBuffs(call);
                call.RemoveAds();
            },
        },
    ];

    private static void Open(HeadlessGame game) => game.Press("AdsBuffBtn");

    /// <summary>
    /// Replaces the whole list, so calling it again adds no rows. The times left are 25 minutes and
    /// 3 hours 25 minutes; the third buff gets none.
    /// </summary>
    private static void RunBuffs(Call call) => call.Account.Get<GetPlayAdsAck>()._adsBuffList =
    [
        new() { _buffType = 1, _viewCount = 7, _buffRemainTimeSeconds = 1500, _lastUpdateTime = call.Now },
        new() { _buffType = 2, _viewCount = 999, _buffRemainTimeSeconds = 12_300, _lastUpdateTime = call.Now },
        new() { _buffType = 3, _viewCount = 3, _lastUpdateTime = call.Now },
    ];
}
