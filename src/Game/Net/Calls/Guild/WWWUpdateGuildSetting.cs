/*
 * Saves the guild's settings; the answer carries none of them, so an open PopupGuild is updated
 * from the values that were sent.
 */
namespace Brimoth;

public sealed class WWWUpdateGuildSetting : WWWData<UpdateGuildSettingReq, UpdateGuildSettingAck>
{
    protected override void Ack(UpdateGuildSettingReq req, UpdateGuildSettingAck ack) =>
        PopupManager.Find<PopupGuild>()?.UpdateGuildSetting(req);
}

public sealed class UpdateGuildSettingReq : ReqParam
{
    public GuildJoinWay JoinWay;
    public string Introduction = "";
    public string Notice = "";
    public string MarkSpriteName = "";
}

public sealed class UpdateGuildSettingAck : AckParam;
