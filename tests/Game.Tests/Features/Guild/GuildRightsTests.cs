/*
 * Sends guild requests straight from separate clients to one server and checks its answers and the
 * members left afterwards. The constructor has a master found the guild, AddMember puts an account
 * into it with a given role, and AddApplicant leaves one waiting for an answer. xUnit makes a new
 * instance for each test case, so the game, its clock and the guild start afresh every time.
 */
using static Brimoth.GuildMemberRole;
using STATE = Brimoth.WWWData.STATE;

namespace Brimoth.Game.Tests;

/// <summary>What the server does when several real accounts share a guild, whatever their games would allow.</summary>
public sealed class GuildRightsTests : IDisposable
{
    private readonly HeadlessGame _game = new(SampleAccount.New);
    private readonly OtherClient _master;

    public GuildRightsTests() => _master = _game.Server.AddClient("master", static call => call.FoundGuild());

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// A null role means an account outside the guild. Requests go out through Send without any
    /// screen, so a refusal can only come from the server.
    /// </summary>
    [Theory]
    [InlineData(Normal)]
    [InlineData(Elite)]
    [InlineData(Deputy)]
    [InlineData(null)]
    public void Nobody_does_what_is_above_his_role(GuildMemberRole? role)
    {
        var cheat = role is null ? _game.Server.AddClient("stranger") : AddMember("cheat", role.Value);
        // In the Deputy case the guild has two deputies, so firing this one is an attempt on an
        // equal.
        var (master, deputy, member) = (_master.User._id, AddMember("deputy", Deputy).User._id, AddMember("member", Normal).User._id);
        var applicant = AddApplicant("applicant");
        List<ReqParam> attempts =
        [
            new UpdateGuildSettingReq { MarkSpriteName = "001", Notice = "Mine now" },
            new DeleteGuildReq(),
            new TransferGuildMasterReq { MemberID = member },
            new FireGuildMemberReq { MemberID = master },
            new FireGuildMemberReq { MemberID = deputy },
            new ChangeGuildMemberRoleReq { MemberID = cheat.User._id, Role = Master },
            new ChangeGuildMemberRoleReq { MemberID = master, Role = Normal },
            new ChangeGuildMemberRoleReq { MemberID = member, Role = Deputy },
        ];
        // These four are left out for a deputy, who therefore makes eight attempts while the
        // others make twelve.
        if (role != Deputy)
        {
            attempts.AddRange(
                new FireGuildMemberReq { MemberID = member },
                new ChangeGuildMemberRoleReq { MemberID = member, Role = Superior },
                new GetMyGuildMemberApplicantsReq(),
                new AcceptOrRefuseGuildMemberApplicantReq { ApplicantID = applicant.User._id, IsAccepted = true });
        }

        // Taken once all accounts are in place, since setting them up touches the guild.
        // Assert.Same below compares references, so the refused requests must leave the very same
        // object in the guild list.
        var before = _game.OnServer(static call => call.Guilds.Find(SampleGuilds.OwnName));
        Assert.All(attempts, attempt => Assert.NotEqual(STATE.STATE_SUCCESS, cheat.Send<AckParam>(attempt)._result));
        Assert.Same(before, _game.OnServer(static call => call.Guilds.Find(SampleGuilds.OwnName)));
    }

    /// <summary>
    /// The player has two applications in turn, and the master answers the first one only after the
    /// second guild was asked. The refusal must also leave the master alone in his guild.
    /// </summary>
    [Fact]
    public void Joining_one_guild_ends_the_applications_to_others()
    {
        var player = AddApplicant("player");
        player.Send<AckParam>(new JoinGuildReq { GuildName = "Harbourwatch" });

        var answer = _master.Send<AckParam>(new AcceptOrRefuseGuildMemberApplicantReq { ApplicantID = player.User._id, IsAccepted = true });

        Assert.Equal(STATE.STATE_GUILD_APPLICANT_ALREADY_JOINED, answer._result);
        Assert.Single(Members(_master));
    }

    /// <summary>
    /// Two days pass on the game's clock with no answer from the master, and the applicant must
    /// still be outside.
    /// </summary>
    [Fact]
    public void A_real_master_is_never_answered_for_overnight()
    {
        var player = AddApplicant("player");
        _game.Now += TimeSpan.FromDays(2);

        Assert.Equal(STATE.STATE_GUILD_NOT_MEMBER, player.Send<AckParam>(new GetMyGuildNameReq())._result);
    }

    [Fact]
    public void A_deleted_master_leaves_the_guild_to_the_highest_member()
    {
        var member = AddMember("member", Normal);
        var elite = AddMember("elite", Elite);

        // One whom the server has made up would lead without a player.
        _game.Change(call =>
        {
            call.Guilds.Lock();
            var guild = call.Guilds.Find(SampleGuilds.OwnName)!;
            // A deputy may do more than an elite, so a choice by role alone would fall on this
            // made-up member.
            call.Guilds.AddMember(guild._guildId, call.Definitions.Players[0].Id, Deputy);
        });
        _master.Send<AckParam>(new ResetAccountReq());

        // The list is asked for by a remaining member, as the master's account is reset. The
        // filter drops the made-up deputy, and the comparison is ordered: the member who joined
        // first comes first.
        Assert.Equal([(member.User._id, Normal), (elite.User._id, Master)],
            Members(member).Where(other => other.Role != Deputy).Select(static other => (other.MemberID, other.Role)));
    }

    private static List<GuildMemberInfo> Members(OtherClient client) => client.Send<GetMyGuildInfoAck>(new GetMyGuildInfoReq()).GuildMemberInfos;

    private OtherClient AddMember(string loginId, GuildMemberRole role) =>
        _game.Server.AddClient(loginId, call => call.JoinGuild(SampleGuilds.OwnName, role));

    /// <summary>
    /// The level is set before the request, and the success is asserted here so that a failed
    /// application shows up in the setup and not as a puzzling result later.
    /// </summary>
    private OtherClient AddApplicant(string loginId)
    {
        var player = _game.Server.AddClient(loginId, static call => call.SetLevel(GuildRules.OpenLevel));
        Assert.Equal(STATE.STATE_SUCCESS, player.Send<AckParam>(new JoinGuildReq { GuildName = SampleGuilds.OwnName })._result);
        return player;
    }
}
