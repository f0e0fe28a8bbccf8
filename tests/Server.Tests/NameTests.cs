/*
 * Sends name changes and an account link to a running server and checks the answers, and for names
 * also the player's record. The tests of the class share one server, so a name taken in one stays
 * taken in the others, and each test needs names of its own.
 */
using static Brimoth.WWWData.STATE;

namespace Brimoth.GameServer.Tests;

/// <summary>Names of players, and links to accounts elsewhere.</summary>
public sealed class NameTests(Server server) : IClassFixture<Server>
{
    [Fact]
    public void A_name_belongs_to_one_player_and_stays_his()
    {
        var first = server.Login();
        var before = first.User._name;
        Assert.Equal(before, first.Call<ChangeNameAck>(new ChangeNameReq { _userName = "Maribel" })._prevUserName);
        Assert.Equal("Maribel", first.User._name);

        var second = server.Login();
        // Only the case differs from the first player's name, and that still counts as taken.
        second.Call<AckParam>(new ChangeNameReq { _userName = "MARIBEL" }, STATE_USERNAME_EXIST);
        second.Call<AckParam>(new ChangeNameReq { _userName = "M" }, STATE_USERNAME_IMPOSSIBLE_LENGTH);
        second.Call<AckParam>(new ChangeNameReq { _userName = "Ma ri" }, STATE_USERNAME_IMPOSSIBLE);
        // The name that the first player gave up is free for another. One longer than 10
        // characters is replaced by a short one.
        second.Call<ChangeNameAck>(new ChangeNameReq { _userName = before.Length <= 10 ? before : "Odo" });

        // Connecting anew replaces User with what the server holds, so the name is not just read
        // from the earlier answer.
        first.Connect();
        Assert.Equal("Maribel", first.User._name);
    }

    [Fact]
    public void Only_the_first_chosen_name_is_free()
    {
        var player = server.Login();
        player.Call<ChangeNameAck>(new ChangeNameReq { _userName = "Tobin" });

        player.Call<AckParam>(new ChangeNameReq { _userName = "Tobias" }, Refused);
        Assert.Equal("Tobin", player.User._name);
    }

    [Fact]
    public void A_link_that_nobody_can_check_is_refused_and_tells_no_login_id()
    {
        var refused = server.Login().Call<AckParam>(
            new IntegrationReq { _integrationType = IntegrationReq.LoginType.GoogleSign, _integrationKey = "1", _aosAuth = "x" },
            Refused);
        Assert.True(int.Parse(refused._resultValue) > 0);
    }
}
