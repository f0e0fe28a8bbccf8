namespace Brimoth;

/// <summary>Takes one of the league's rewards, which go to the mailbox. Nothing can be pressed meanwhile.</summary>
public abstract class GuildLeagueRewardCall<TReq, TAck> : GuildLeagueCall<TReq, TAck>
    where TReq : ReqParam, new()
    where TAck : AckParam, new()
{
    /// <summary>The manager's flag of this reward.</summary>
    protected abstract ref bool IsWaiting { get; }

    /// <summary>False, and nothing is sent, unless the reward waits.</summary>
    public override bool Req()
    {
        if (!IsWaiting)
        {
            Dispose();
            return false;
        }

        PopupWait.Show(hideMark: true, this);
        return base.Req();
    }

    protected static void Announce(List<ItemReward>? rewards) => PopupMailGetAll.Announce(rewards ?? [], isInMailbox: true);

    protected abstract void Show(TAck ack);

    /// <summary>A refused reward was claimed on another device. Its flag is cleared, or each entry to the league would claim it again.</summary>
    protected override bool GetAckState(AckParam ack)
    {
        if (ack._result == STATE.STATE_IGNORE_ACK_MSG_BOX_LANGID)
        {
            MarkTaken();
        }

        return base.GetAckState(ack);
    }

    protected sealed override void Ack(TReq req, TAck ack)
    {
        if (IsMember)
        {
            MarkTaken();
            WebConnector.Add<WWWGetLastStorage>().Req();
            Show(ack);
        }
    }

    private void MarkTaken()
    {
        IsWaiting = false;
        LeagueScreens.UpdateMarks();
    }
}
