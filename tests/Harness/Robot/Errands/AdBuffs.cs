/*
 * Looks up which buffs have no time left and, if there are any, the configured stage is cleared
 * and the buff screen opens, presses the advertisement button of each in turn.
 */
namespace Brimoth.Harness;

/// <summary>Watches an advertisement for each buff that has run out.</summary>
internal sealed class AdBuffs(Hands hands) : Errand(hands)
{
    public override void Run()
    {
        var expired = TableManager.Require<DesignAdsBuff>()._data.FindAll(row => !IsRunning(row));
        if (expired.Count > 0 && Stages.IsClearStage(TableManager.Require<DesignGameConfig>()._openAdsBuff) && Hands.Open("AdsBuffBtn"))
        {
            expired.ForEach(row => Hands.Press($"Ads_{row._id}/AdsBtn"));
        }
    }

    /// <summary>
    /// A buff without data counts as run out, like one at zero seconds.
    /// </summary>
    private static bool IsRunning(DesignAdsBuff.Data row) =>
        Global.Instance._adsBuffManager.GetAdsBuffData(row._id) is { _buffRemainTimeSeconds: > 0 };
}
