namespace Brimoth;

public sealed class WWWCreateGuild : WWWData<CreateGuildReq, CreateGuildAck>;

public sealed class CreateGuildReq : ReqParam
{
    public string Name = "";
    public string MarkSpriteName = "";
    public GuildJoinWay JoinWay;
}

public sealed class CreateGuildAck : AckParam
{
    public int MemberID;
    public DateTime AttendedDate;
    public List<Item> RemainItems = [];
    public List<ItemMoney> RemainItemMonies = [];
}
