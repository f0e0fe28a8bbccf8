namespace Brimoth;

/// <summary>Shows an advertisement in return for a reward.</summary>
public static class RewardedAd
{
    private const int NotReadyText = 46002;
    private const int NotFinishedText = 46008;
    private const int WatchText = 824001;

    /// <summary>Of a button for one.</summary>
    public static string Caption => Texts.Get(Global.Instance._gameData.IsNoAds ? Texts.Claim : WatchText);

    /// <summary>
    /// Shows one and then acts; a player who has bought ad removal gets the reward at once. Every other outcome is told to
    /// him. The screen may have closed by the time of <paramref name="reward"/>.
    /// </summary>
    /// <param name="placement">What it is shown for, as analytics log it.</param>
    /// <param name="failed">Runs whenever the reward does not.</param>
    public static void Watch(string placement, Action reward, Action<AdsIntegration.eState>? failed = null)
    {
        var ads = AdsIntegration.Instance;
        if (ads._isAds)
        {
            failed?.Invoke(AdsIntegration.eState.Playing);
        }
        else if (Global.Instance._gameData.IsNoAds)
        {
            Pay(reward);
        }
        else if (ads.GetReadyAds(AdsObject.AdsType.REWARD) is { } network)
        {
            WWWData.createAdsIndicator();
            ads.Show(state => Ended(state, reward, failed), network, placement);
        }
        else
        {
            MsgBox.Notice(NotReadyText);
            failed?.Invoke(AdsIntegration.eState.Failed);
        }
    }

    private static void Ended(AdsIntegration.eState state, Action reward, Action<AdsIntegration.eState>? failed)
    {
        WWWData.removeAdsIndicator();
        if (state == AdsIntegration.eState.Success)
        {
            Pay(reward);
        }
        else
        {
            InstanceMsg.AddMsg(NotFinishedText);
            failed?.Invoke(state);
        }
    }

    /// <summary>It counts as watched whatever becomes of the reward.</summary>
    private static void Pay(Action reward)
    {
        MissionProgressManager.Instance.AddMissionProgress(DesignCriteria.Data.TYPE.AdsShow, 1);
        reward();
    }
}
