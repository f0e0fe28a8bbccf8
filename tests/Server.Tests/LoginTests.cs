/*
 * Checks what a login gives and what it repairs: the starting data of a new account, the end of an
 * older session, the first login of a day, and stored times or texts that lie in the future or
 * seem to. The class shares one server and so one clock, which Pass moves for whatever test runs
 * next; the tests therefore compare times with each other and not with a fixed day.
 */
namespace Brimoth.GameServer.Tests;

public sealed class LoginTests(Server server) : IClassFixture<Server>
{
    /// <summary>
    /// Derived from the answer's own fields, so new families are covered without a change here:
    /// "_GetItemsAck" loses its underscore and "Ack" and becomes "GetItemsReq". Inherited members
    /// are filtered out by their declaring type.
    /// </summary>
    private static readonly string[] Protocols =
        [.. typeof(GetGameDataAck).GetFields().Where(f => f.DeclaringType == typeof(GetGameDataAck))
            .Select(f => $"{f.Name[1..^3]}Req")];

    [Fact]
    public void A_new_player_can_play_at_once()
    {
        var player = server.Login();
        Assert.True(player.Login._bCreated && player.Login._isFirstLogin);
        Assert.InRange(player.User._name.Length, 2, 12);

        var data = player.Call<GetGameDataAck>(new GetGameDataReq { _protocols = [.. Protocols] });
        // Each family was asked for above, so a null means that the server left one out.
        Assert.All(typeof(GetGameDataAck).GetFields().Where(f => f.DeclaringType == typeof(GetGameDataAck)), f => Assert
            .NotNull(f.GetValue(data)));

        var hero = Assert.Single(data._GetCharactersAck!._chars);
        Assert.Equal([hero._idx], data._GetPartyAck!._partyList
            .Single(party => party._slot == player.User._partySlot)._charIdxList);
        Assert.Equal(20, data._GetSkillAck!._skillEquipList.Count);
        Assert.Equal(101, data._GetSkillAck._skillEquipList.Single(preset => preset._slot == 1)._skillIds[0]);
        Assert.Equal([1, 2], data._GetRandomSeedAck!._randomSeeds.Select(seed => seed.type));
        Assert.Equal(1000, data._GetItemMoneysAck!._list.Single(item => item._designId == 1)._count);
        Assert.Equal(1101, Assert.Single(data._GetEquipmentAck!._equipmentEquip)._itemId);
    }

    [Fact]
    public void A_second_login_ends_the_first_and_keeps_the_account()
    {
        var first = server.Login();
        var second = server.Login(first.Id);
        Assert.False(second.Login._bCreated || second.Login._isFirstLogin);
        Assert.Equal(first.User._id, second.User._id);

        // The first session learns of its end only with its next call, which brings the reason
        // along.
        var kicked = first.Call<AckParam>(new GetItemsReq(), WWWData.STATE.STATE_CHECK_BLOCK);
        Assert.Equal(BlockInfo.eType.USER_KICK_DEVICE, kicked._blockInfo!._type);
        second.Call<GetItemsAck>(new GetItemsReq());
    }

    [Fact]
    public void A_day_later_the_login_is_the_first_of_its_day()
    {
        var player = server.Login();
        server.Pass(TimeSpan.FromDays(1));
        player.Connect();
        Assert.True(player.Login._isFirstLogin);
        // Compares calendar days, so the hour of the logins does not matter.
        Assert.Equal(1, (player.User._lastConnectTime.Date - player.User._prevConnectTime.Date).Days);
    }

    [Fact]
    public void Tickets_charge_again_after_the_clock_was_a_month_ahead()
    {
        var player = server.Login();
        server.Pass(TimeSpan.FromDays(30));
        player.Connect();
        // Given while the clock is ahead, so the ticket's time lies in the future once the clock
        // is turned back.
        player.Give(BossTicket, 1);
        server.Pass(TimeSpan.FromDays(-30));
        player.Connect();
        var item = player.Call<GetItemMoneysAck>(new GetItemMoneysReq())._list.Single(item => item._designId == BossTicket);

        // Compared as it is stored: a double of milliseconds can't hold every tick, so the date may come back one later.
        Assert.Equal(Util.gettimeof64bit(player.User._lastConnectTime), item._timeDouble);
    }

    /// <summary>The login pulls times back that lie in the future; a stored text may look like one.</summary>
    [Fact]
    public void A_text_that_looks_like_a_date_locks_nobody_out()
    {
        const int save = (int)ClientSave.eType.ChangeName;
        // Has the shape of a date but no valid month or day, so code that parses it without care
        // would throw at login.
        const string name = "9999-99-99T1";
        var player = server.Login();
        player.Call<ClientSaveAck>(new ClientSaveReq { _clientSaves = [new() { _type = save, _value = name }] });
        player.Connect();
        // The text must come back unchanged, neither corrected nor dropped.
        Assert.Equal(name, player.Call<ClientSaveGetAck>(new ClientSaveGetReq { _types = [save] })._clientSaves.Single()._value);
    }
}
