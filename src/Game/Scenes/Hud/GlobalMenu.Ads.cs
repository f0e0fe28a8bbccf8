/*
 * Shows which advertisement buffs are running and limits how often the rewarded advertisement can
 * be started. UpdateAdsBuff polls the buff manager at intervals and refreshes what depends on it
 * when the number of active buffs moves. PlayAdsWorld decides from a time and a count in the
 * client save, which AddAdsCount writes together. The count belongs to the day of that time, so
 * read it through CheckAdsCount, not from the save.
 */
using System.Globalization;

namespace Brimoth;

/// <summary>The indicators of the advertisement buffs, and the button for an advertisement with a daily limit.</summary>
public sealed partial class GlobalMenu
{
    private const int AdsBuffCount = 4;
    private const float AdsBuffCheckSeconds = 2;
    /// <summary>
    /// Both writes and reads the saved time. After a change of format a stored time becomes the
    /// earliest date, and the day's count reads as 0.
    /// </summary>
    private const string AdsTimeFormat = "yyyy-MM-dd HH:mm:ss";
    private const int NoAdsRewardText = 46009;

    private double _nextAdsBuffCheck;
    private int _activeCount;

    private static GameData Saves => Global.Instance._gameData;

    /// <summary>Null before the first; the earliest date when it can't be read.</summary>
    private static DateTime? LastAdsTime => Saves.GetClientSave(ClientSave.eType.AdsWorldUpdateTime) switch
    {
        "" => null,
        var text => DateTime.TryParseExact(text, AdsTimeFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time)
            ? time
            : DateTime.MinValue,
    };

    // ---- Buffs

    /// <summary>Called every frame.</summary>
    public void UpdateAdsBuff()
    {
        if (Time.Now < _nextAdsBuffCheck)
        {
            return;
        }

        _nextAdsBuffCheck = Time.Now + AdsBuffCheckSeconds;
        var buffs = Global.Instance._adsBuffManager;
        if (WebConnector._isRetry > 0)
        {
            buffs._isBuffReq = false;
            return;
        }

        for (var type = 1; type <= AdsBuffCount; type++)
        {
            Node.SetOn($"AdsBuff/AdsBuffBtn/Buff{type}", buffs.GetAdsBuffData(type)?._buffRemainTimeSeconds > 0);
        }

        var activeCount = buffs.GetActiveCount();
        // Going from 2 to 1 or from 1 to 0 refreshes. Going from 0 to 1 doesn't, so the first
        // check, with _activeCount at 0, is silent too.
        if (_activeCount > 0 && activeCount != _activeCount)
        {
            Global.Instance.ChangeApartFromGrowth(buffs.UpdateContentsFunction);
            PopupManager.Find<PopupAdsBuff>()?.UpdateAdsBuffList();
        }

        _activeCount = activeCount;
        buffs.CheckAutoEnable();
    }

    // ---- The daily advertisements

    /// <summary>Those watched today.</summary>
    public static int CheckAdsCount() =>
        LastAdsTime?.Date < Util.GetCurrentDay() ? 0 : Math.Max(0, Saves.GetClientSave(ClientSave.eType.AdsWorldCount, 0));

    public static void AddAdsCount()
    {
        var now = Util.GetCurrentTime().ToString(AdsTimeFormat, CultureInfo.InvariantCulture);
        // CheckAdsCount has to run before the new time is saved: otherwise 3 from yesterday would
        // pass for today's and give 4 instead of 1.
        var count = new ClientSave { _type = (int)ClientSave.eType.AdsWorldCount, _value = $"{CheckAdsCount() + 1}" };
        Saves.SendClientSave([count, new() { _type = (int)ClientSave.eType.AdsWorldUpdateTime, _value = now }], isForce: true);
    }

    private void PlayAdsWorld()
    {
        // Without a saved time the difference is null and the comparison false, so the first
        // advertisement needs no wait.
        if ((Util.GetCurrentTime() - LastAdsTime)?.TotalSeconds < TableManager.GameConfig("ads_worldfreeCoolTime", 0))
        {
            MsgBox.Notice(NoAdsRewardText);
        }
        else if (CheckAdsCount() >= TableManager.GameConfig("ads_limitedCount", 0))
        {
            HideAdsWorldMark();
            MsgBox.Notice(NoAdsRewardText);
        }
        else
        {
            RewardedAd.Watch("accessReward2", AdsResult);
        }
    }

    /// <summary>The HUD may have been replaced while the advertisement played.</summary>
    private static void AdsResult() => Instance?.HideAdsWorldMark();

    public static void PlayAdsCallback(WWWData www) => WWWData.removeAdsIndicator();

    private void HideAdsWorldMark() => Node.SetActive("SideMenu/ADS/New", false);
}
