namespace Brimoth;

/// <summary>The two options of "Guild/JoinWays": "Free" comes first, whatever the other is named.</summary>
public sealed class JoinWayChoice : Component
{
    private const string Free = "Free";

    public GuildJoinWay Selected => Group._curSelect == Free ? GuildJoinWay.NotApproval : GuildJoinWay.Approval;

    private RadioGroup Group => Node.Require<RadioGroup>();

    public void Init(GuildJoinWay joinWay, Action<string>? selected = null) =>
        Group.Init(joinWay == GuildJoinWay.NotApproval ? 0 : 1, selected, isImmediate: true, defaultSelect: true);
}
