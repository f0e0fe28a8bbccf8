namespace Brimoth;

public sealed class WWWGetMyGuildName : GuildCall<GetMyGuildNameReq, GetMyGuildNameAck>
{
    private const int AcceptedText = 51587;

    /// <summary>An empty name is not a mismatch: the answer that brings the guild's name may still be on its way.</summary>
    protected override void Ack(GetMyGuildNameReq req, GetMyGuildNameAck ack)
    {
        if (!Global.Instance._isJoinedGuild)
        {
            // A master has accepted the player's application meanwhile.
            GuildMembership.Begin(ack._guildName);
            InstanceMsg.AddMsg(Texts.Format(AcceptedText, UILabel.Escape(ack._guildName)));
            MainScene.InvokeUpdateNew();
        }
        else if (Global.Instance.GetMyGuildName() is not { Length: > 0 } known)
        {
            Global.Instance.SetMyGuildName(ack._guildName);
        }
        else if (known != ack._guildName)
        {
            GuildMembership.End();
        }
    }
}

public sealed class GetMyGuildNameReq : ReqParam;

public sealed class GetMyGuildNameAck : AckParam
{
    public string _guildName = "";
}
