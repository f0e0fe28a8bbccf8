/*
 * Asks for a number of sweeps of one boss stage. If the server has no ranking or no fight on
 * record, a box appears whose button fetches the ranking again.
 */
namespace Brimoth;

public sealed class WWWFinishGuildBossSweep : GuildCall<FinishGuildBossSweepReq, FinishGuildBossSweepAck>
{
    public override bool Req()
    {
        // Set on sending, so the caller need not fill it in.
        GetReq()._IsNoAds = NoAdsFlags();
        return base.Req();
    }

    /// <summary>
    /// Takes the ad indicator away when the call ends.
    /// </summary>
    protected override void OnEnd() => removeAdsIndicator();

    protected override bool GetAckState(AckParam ack) => ack._result switch
    {
        STATE.STATE_GUILD_RANKING_NOT_STARTED or STATE.STATE_GUILD_NO_BOSS_BATTLE_RECORD =>
            HandledWithBox(ack, 46017, AskRanking),
        _ => base.GetAckState(ack),
    };

    /// <summary>
    /// Runs as the box's button callback: it requests the ranking, then closes the box without
    /// waiting for the answer.
    /// </summary>
    private static void AskRanking(Node box, UIButton button)
    {
        WebConnector.Add<WWWGetMyGuildBossRanking>().Req();
        MsgBox.Instance.Close(box);
    }
}

public sealed class FinishGuildBossSweepReq : ReqParam
{
    public int Stage;
    public int Count;
    public bool _isAds;

    /// <summary>See <see cref="WWWData.NoAdsFlags"/>.</summary>
    public List<int> _IsNoAds = [];
}

public sealed class FinishGuildBossSweepAck : AckParam
{
    public List<ItemReward> ItemRewards = [];
    public List<Item> RemainingItems = [];
    public List<ItemMoney> RemainingItemMonies = [];
    public List<AdsData> _adsList = [];
}
