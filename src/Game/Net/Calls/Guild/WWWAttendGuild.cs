namespace Brimoth;

public sealed class WWWAttendGuild : WWWData<AttendGuildReq, AttendGuildAck>;

public sealed class AttendGuildReq : ReqParam;

public sealed class AttendGuildAck : AckParam
{
    public ItemReward AttendanceRewardItem = new();
    public List<Item> RemainItems = [];
    public List<ItemMoney> RemainItemMonies = [];
}
