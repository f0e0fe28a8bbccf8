/*
 * Reports a finished boss fight with its stage and score, and brings back the rewards and what the
 * player now holds.
 */
namespace Brimoth;

public sealed class WWWFinishGuildBossBattle : GuildCall<FinishGuildBossBattleReq, FinishGuildBossBattleAck>
{
    public override bool Req()
    {
        // Filled just before the base sends the request, so that it carries the flags as they are
        // at that moment.
        GetReq()._IsNoAds = NoAdsFlags();
        return base.Req();
    }

    /// <summary>
    /// Only a ranking that has not started is handled here; GuildCall sorts the rest.
    /// </summary>
    protected override bool GetAckState(AckParam ack) => ack._result switch
    {
        STATE.STATE_GUILD_RANKING_NOT_STARTED => Handled(ack),
        _ => base.GetAckState(ack),
    };
}

public sealed class FinishGuildBossBattleReq : ReqParam
{
    public int Stage;
    public double Score_DECIMAL;
    public bool IsLeft;
    public bool _isAds;

    /// <summary>See <see cref="WWWData.NoAdsFlags"/>.</summary>
    public List<int> _IsNoAds = [];
}

public sealed class FinishGuildBossBattleAck : AckParam
{
    public List<ItemReward> ItemRewards = [];
    public List<Item> RemainingItems = [];
    public List<ItemMoney> RemainingItemMonies = [];
    public List<AdsData> _adsList = [];
}
