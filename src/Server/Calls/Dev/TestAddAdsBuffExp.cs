/*
 * Adds views to the account's advertisement buffs and answers with the records it touched. Choose
 * picks the rows, and Put stores each changed record under its buff type.
 */
namespace Brimoth.GameServer;

/// <summary>Counts views of one buff, or without an id of all.</summary>
public sealed class TestAddAdsBuffExp : DevRule<TestAddAdsBuffExpReq, TestAddAdsBuffExpAck>
{
    protected override TestAddAdsBuffExpAck Change(Call call, TestAddAdsBuffExpReq request)
    {
        var buffs = call.Account.Get<GetPlayAdsAck>()._adsBuffList;
        var answer = new TestAddAdsBuffExpAck();
        // Negative types are raised to 0, which Choose takes as all buffs.
        foreach (var row in Choose(Call.Table<DesignAdsBuff>()._data, row => row._id, Math.Max(0, request._adsBuffType)))
        {
            var buff = buffs.Find(other => other._buffType == row._id) ?? new() { _buffType = row._id, _lastUpdateTime = call.Now };
            // The sum is made as a long so that it cannot wrap. A negative amount takes views
            // away, but not below 0: 5 views and -8 give 0.
            buff._viewCount = (int)Math.Clamp((long)buff._viewCount + request._exp, 0, int.MaxValue);
            answer._adsBuffList.Add(Put(buffs, buff, record => record._buffType));
        }

        return answer;
    }
}
