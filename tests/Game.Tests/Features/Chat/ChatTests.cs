/*
 * Plays the chat from both ends: a headless game shows the chat screen, and a second client on the
 * same server talks to it. The constructor raises both players above the starting level and lets
 * the other one join before a test begins. Send types as the player, Say speaks as the other and
 * lets the game settle, and JoinGuild leaves the player on his guild's channel. Lines, Typed and
 * StripText read what the screen shows, while ChatManager is asked for connection and stored
 * lines.
 */
using Brimoth.ChatSocketIO;

namespace Brimoth.Game.Tests;

public sealed class ChatTests : IDisposable
{
    /// <summary>
    /// Ids of entries in the text table; the tests compare through Texts, so a changed wording does
    /// not break them.
    /// </summary>
    private const int HistoryEndText = 21712;
    private const int JoinedText = 21719;
    private const int FloodText = 46131;
    private const int SameChannelText = 46136;
    private const int NoGuildText = 46148;
    private const int NotConnectedText = 46151;
    private const int JapaneseText = 58021;
    private const string Strip = "Chatting/TransparencyButton";
    private const string GuildName = "Harbourwatch";
    private const string KoreanGuildName = "항구 파수대";

    private readonly HeadlessGame _game = new(SampleAccount.New, call => call.SetLevel(5));
    private readonly OtherClient _client;
    private readonly OtherTalker _other;

    public ChatTests()
    {
        // An account at its starting level is not allowed to write, as the test of the beginners
        // shows, hence the levels given to both sides.
        _client = _game.Server.AddClient("other", call => call.SetLevel(7));
        _other = _client.JoinChat();
    }

    /// <summary>The messages on the open screen, oldest first.</summary>
    private List<string> Lines => [.. _game.Find("ChatList").Children
        .Select(item => item.AllBelow<UILabel>(activeOnly: true).Single(label => label.Node.Name is "ChattingText" or "Label").Text)];

    private string Typed => _game.Find("Chatting/Input").Require<UIInput>().Value;

    private string StripText => _game.Text("Chatting/Chatting_Text");

    public void Dispose() => _game.Dispose();

    [Fact]
    public void While_nobody_writes_the_last_lines_take_turns_on_the_field()
    {
        _game.Until(() => ChatManager.Instance.IsConnect(), "the chat is there");
        _game.Settle();
        var first = StripText;
        _game.Wait(20);
        Assert.NotEqual(first, StripText);
    }

    [Fact]
    public void A_line_reaches_list_strip_and_the_other_player_once()
    {
        _game.Press(Strip);
        // The marker closes the history, so it is the last line until somebody writes; more than
        // two lines means at least two old ones before it.
        Assert.Equal(Texts.Get(HistoryEndText), Lines[^1]);
        Assert.True(Lines.Count > 2, "There is a history before its marker.");

        Send("hello");
        Assert.Single(Lines, "hello");
        Assert.EndsWith("hello", StripText);
        Assert.Equal(["hello"], _other.Heard);

        // After a new login the line can only come back with the history, and it must stand there
        // once.
        _game.LogInAgain();
        _game.Press(Strip);
        Assert.Single(Lines, "hello");
    }

    [Fact]
    public void The_back_key_closes_the_list_of_channels_first()
    {
        _game.Press(Strip, "Channel");
        _game.Back();
        Assert.Equal((false, true), (_game.Shows("ChannelList"), _game.IsOpen<PopupChatting>()));
        _game.Back();
        Assert.False(_game.IsOpen<PopupChatting>());
    }

    [Fact]
    public void The_fifth_line_in_two_seconds_is_refused_by_game_and_server()
    {
        _game.Press(Strip);
        // The driver types into whatever has the focus, so the field is tapped once before the
        // loop and keeps the focus through it.
        _game.Tap("Chatting/Input");
        for (var i = 1; i <= 5; i++)
        {
            _game.Driver.Type($"mine {i}");
            _game.Driver.Press(Key.Enter);
            _other.Say($"theirs {i}");
        }

        _game.Settle();
        Assert.Equal(Texts.Get(FloodText), _game.Toasts[^1]);
        // Four lines of each side pass and each fifth is refused, so the other client has heard 4
        // + 4 = 8, its own lines included. The refused text stays in the field instead of being
        // lost.
        Assert.Equal(("mine 5", 8), (Typed, _other.Heard.Count));
        _game.Wait(2);
        Send("later");
        Assert.Equal("later", Lines[^1]);
    }

    [Fact]
    public void Another_channel_is_announced_and_the_old_one_falls_silent()
    {
        _game.Press(Strip, "Chatting/Channel", "Grid/1");
        Assert.Equal(Texts.Get(SameChannelText), _game.Toasts[^1]);
        _game.Press("Grid/2");
        // The other player is still on the first channel, so his line must not follow the notice
        // of joining, which stays last.
        Say("left behind");
        Assert.Equal(Texts.Format(JoinedText, Texts.Get(JapaneseText)), Lines[^1]);
        _game.Press("ChannelRoot_Guild");
        Assert.Equal(Texts.Get(NoGuildText), _game.Toasts[^1]);
    }

    [Fact]
    public void A_blocked_player_is_hidden_until_he_is_unblocked()
    {
        Say("pest");
        _game.Press(Strip);
        // The button belongs to the newest line, which is the one that Say has just brought.
        _game.Press(_game.Find("ChatList").Children[^1].Require("Other/UserChatBtn"));
        Assert.Equal((_client.User._name, "Lv. 7"), (_game.Text("Up/NickName"), _game.Text("MemberLvLabel")));
        _game.Press("ButtonGroup/BlockBtn", "ChattingUserInfo/Close");
        Assert.DoesNotContain("pest", Lines);
        Assert.DoesNotContain("pest", StripText);

        // A fresh login takes the block list from the server, so the line stays hidden only if the
        // block was stored there.
        _game.LogInAgain();
        _game.Press(Strip);
        Assert.DoesNotContain("pest", Lines);
        // The first question is closed without an answer and must not unblock; only the second is
        // confirmed, which is why one request is counted below. The line then returns, so blocking
        // hides lines and does not discard them.
        _game.Press("Chatting/BlockBtn", "Unblock", "Msg_MsgBox_Two/Close", "Unblock", "Yes", "Block/Close");
        Assert.Contains("pest", Lines);
        Assert.Equal(1, _game.Network.Count<WWWRemoveChatBlock>());

        _game.LogInAgain();
        _game.Press(Strip);
        Assert.Contains("pest", Lines);
    }

    [Fact]
    public void A_cut_connection_rejoins_and_shows_no_line_twice()
    {
        _game.Press(Strip);
        Send("before");
        // Lines builds a new list on each read, so this is a snapshot that later messages do not
        // change.
        var lines = Lines;
        _game.Network.IsDown = true;
        Send("lost");
        Assert.Equal(Texts.Get(NotConnectedText), _game.Toasts[^1]);
        _game.Network.IsDown = false;
        _game.Settle();
        Say("after");
        // The expected list is the snapshot and one line: the text refused while offline is not
        // sent later, and rejoining adds neither a second history nor another notice.
        Assert.Equal([.. lines, "after"], Lines);
    }

    [Theory]
    [InlineData(ChatRules.NormalTab)]
    [InlineData(ChatRules.GuildTab)]
    public void A_reconnection_leaves_the_player_on_his_tab(byte tab)
    {
        JoinGuild();
        _game.Press(Strip);
        if (tab == ChatRules.GuildTab)
        {
            _game.Press("ChannelRoot_Guild");
        }

        _game.Network.IsDown = true;
        // The game has to notice the loss first; otherwise the next wait would end at once on the
        // old connection and nothing would be rejoined.
        _game.Until(() => !ChatManager.Instance.IsConnect());
        _game.Network.IsDown = false;
        _game.Until(ChatManager.Instance.IsConnect);
        Send("secret plans");

        Assert.Equal("secret plans", Lines[^1]);
        // The other client is on the normal channel only, so he hears the line exactly when it was
        // written there. In the guild case his silence proves that rejoining did not move the
        // player to the public tab.
        Assert.Equal(tab == ChatRules.NormalTab, _other.Heard.Contains("secret plans"));
    }

    [Fact]
    public void The_chat_closes_in_sleep_mode_and_comes_back_after_it_and_after_a_long_outage()
    {
        var chat = ChatManager.Instance;
        SleepMode.Instance.SetSleepMode(true);
        Assert.False(chat.IsConnect());
        SleepMode.Instance.SetSleepMode(false);
        _game.Until(chat.IsConnect, "the chat is back after the sleep");

        Option.SetOption(Option.OptionType.SleepModeTime, 0);
        var socket = WebConnector.Instance.Node.Require<SocketIO_Chat>();
        _game.Network.IsChatDown = true;
        // The socket is still trying after 299 seconds of outage and has given up after 301, so
        // the limit lies between these two checks.
        _game.Wait(299);
        Assert.True(socket.Alive());
        _game.Wait(2);
        Assert.False(socket.Alive());

        _game.Network.IsChatDown = false;
        _game.Until(chat.IsConnect, "the restarted chat connects");
    }

    [Fact]
    public void A_full_block_list_takes_nobody_else()
    {
        Say("pest");
        // Fills the list in the manager directly, without requests, so the count below covers only
        // the button. Zero requests show that the game itself refuses the block before asking the
        // server.
        ChatManager.Instance.Blocks.AddBlockUserList(
            [.. Enumerable.Range(0, ChatRules.MaxBlockCount).Select(static i => new ChatBlockInfo { _userCode = $"code{i}" })]);

        _game.Press(Strip, "Other/UserChatBtn", "ButtonGroup/BlockBtn");

        Assert.Equal(("Your block list is full.", 0), (_game.Toasts[^1], _game.Network.Count<WWWAddChatBlock>()));
    }

    [Fact]
    public void Staff_copy_a_line_with_its_writer_by_holding_his_name()
    {
        WebConnector.Instance._accountPermission = accountPermission.eType.ACCOUNT_USER + 1;
        _game.Press(Strip);
        Say("evidence");
        // The item gets a name of its own because Hold finds its target by path and cannot say
        // "the last one".
        _game.Find("ChatList").Children[^1].Name = "Last";

        _game.Hold("Last/Other/UserChatBtn", seconds: 2);

        Assert.Equal($"{_client.User.GetUserCode()}_1: evidence", Util.clipboard);
    }

    /// <summary>
    /// Each case is an event that a game would not send: control characters, a forged kick text, a
    /// staff message, a guild line from a non-member, broken or missing values, or an unknown
    /// event. Neither the list on the screen nor the mark for new guild lines may change.
    /// </summary>
    [Theory]
    [InlineData("msg", """{"_type":1,"_conditionValue":{"0":"KickGuildUser!! : somebody\""}}""")]
    [InlineData("msg", """{"_type":1,"_conditionValue":{"0":"bell\u0007"}}""")]
    [InlineData("msg", """{"_type":3,"_designChatId":3,"_constString":"Free gems"}""")]
    [InlineData("msg", """{"_type":2,"_guildId":"Harbourwatch","_conditionValue":{"0":"no member"}}""")]
    [InlineData("msg", """{"_type":1,"_conditionValue":null}""")]
    [InlineData("msg", "[1,2]")]
    [InlineData("msg", "null")]
    [InlineData("msgHistory", """{"type":1,"count":-5}""")]
    [InlineData("KickGuildUser", """{"kickUserName":null}""")]
    [InlineData("dance", "{}")]
    public void What_no_game_sends_changes_nothing(string eventName, string json)
    {
        JoinGuild();
        _game.Press(Strip);
        var lines = Lines;
        // The other player is no member of this guild, yet he asks for its channel, so that the
        // guild line has its best chance of coming through.
        _other.JoinGuildChannel(GuildName);
        _other.Emit(eventName, json);
        _game.Settle();
        Assert.Equal(lines, Lines);
        Assert.False(ChatManager.Instance._isNewGuildChat);
    }

    [Fact]
    public void A_line_is_shown_as_typed_and_under_its_true_writer()
    {
        _game.Press(Strip);
        // The sender claims the name Admin and puts a colour tag in his text. The name has to be
        // replaced by that of his account, and the tag has to appear as plain letters.
        var line = new ChatData("1", "Admin", "0", rank: 1, chatId: 1, "", server: 1) { _conditionValue = { [0] = "[FF0000]red", [7] = "6" } };
        _other.Emit("msg", line);
        _game.Settle();
        Assert.Equal("1", ChatManager.Instance.GetLines(ChatRules.NormalTab).Last().GetConditionString(ChatData.ConditionValue.lookId));
        Assert.Equal("[FF0000]red", Lines[^1]);
        // The strip is compared with the first ten letters of the name; Math.Min keeps the range
        // valid for shorter names, so one of four letters is compared whole.
        Assert.StartsWith(_client.User._name[..Math.Min(10, _client.User._name.Length)], StripText);
        // The strip's text carries the opening bracket doubled, unlike the label in the list
        // above.
        Assert.EndsWith("[[FF0000]red", StripText);
    }

    [Fact]
    public void Beginners_and_the_banned_can_read_but_not_write()
    {
        // This client gets no SetLevel call, so it speaks at the starting level and must not be
        // heard.
        _game.Server.AddClient("beginner").JoinChat().Say("too early");
        foreach (var user in (CUser[])[_client.User, Global.Instance._User])
        {
            // The bans go straight into the server's definitions. They hold for the connected
            // other player at once, and the player himself meets his after the login below.
            _game.Server.Service.Definitions.Chat.Bans.Add(new(user._id, "Spam", _game.Now.AddDays(1)));
        }

        Say("banned");
        _game.LogInAgain();
        _game.Press(Strip);
        Send("me too");
        Assert.StartsWith("Spam ", _game.Toasts[^1]);
        Assert.Empty(_other.Heard);
    }

    [Fact]
    public void The_guild_tab_is_for_members_and_a_kick_notice_is_checked_with_the_game_server()
    {
        JoinGuild();
        _client.Send<JoinGuildAck>(new JoinGuildReq { GuildName = GuildName });
        // He asks for the channel under the Korean name, and his line still has to reach the
        // player who joined the guild as Harbourwatch.
        _other.JoinGuildChannel(KoreanGuildName);
        _game.Press(Strip);
        Say("friends", ChatRules.GuildTab);
        // The normal tab is open while the line arrives, so the guild button gets its mark.
        Assert.True(_game.Shows("ChannelRoot_Guild/New"));
        _game.Press("ChannelRoot_Guild");
        Assert.Single(Lines, "friends");

        var kick = new Packet.KickGuildUser { kickUserName = Global.Instance._User._name };
        // The notice comes from another player and names somebody who is still a member, so the
        // player must stay in the guild.
        _other.Emit("KickGuildUser", kick);
        _game.Settle();
        Assert.True(Global.Instance._isJoinedGuild);

        // Leaving goes through the game server and not the chat, yet the chat must stop delivering
        // guild lines to him.
        _client.Send<LeaveGuildAck>(new LeaveGuildReq());
        Send("he has gone");
        Assert.DoesNotContain("he has gone", _other.Heard);

        Global.Instance.DisconnectGuild();
        _game.Settle();
        Assert.Empty(ChatManager.Instance.GetLines(ChatRules.GuildTab));
        Assert.True(_game.Shows("ChannelRoot_Guild"));
    }

    [Fact]
    public void What_was_written_to_the_guild_stays_out_of_the_tab_for_everyone()
    {
        JoinGuild();
        _game.Press(Strip);
        _game.Type("Chatting/Input", "hello");
        _game.Press("ChannelRoot_Guild");
        // A draft begun on the normal tab moves along to the guild tab; the rest of the test shows
        // that the opposite way is closed.
        Assert.Equal("hello", Typed);

        _game.Type("Chatting/Input", "our secret pl");
        // The membership ends on the server while the player is still typing. The game learns of
        // it only through the request that follows.
        _game.Change(static call => call.ChangeGuild(GuildName, guild => guild.WithoutMember(call.User._id)));
        _game.Send(WebConnector.Add<WWWGetMyGuildName>());
        _game.Settle();
        // The player types on as if nothing had happened. Had the draft or the new keys gone over
        // to the normal tab, Enter would now tell everybody.
        _game.Driver.Type("an");
        _game.Driver.Press(Key.Enter);
        _game.Settle();

        Assert.Equal((true, ""), (_game.Shows("ChannelRoot_Guild"), Typed));
        Assert.Empty(_other.Heard);
    }

    [Fact]
    public void Bubbles_grow_when_the_letters_of_another_language_have_come()
    {
        // A game of its own is needed, because the shared one is not set up with machine fonts
        // that come late.
        using var game = new HeadlessGame(new HarnessOptions { MachineFonts = true, FontsComeLate = true });
        var other = game.Server.AddClient("other", static call => call.SetLevel(7)).JoinChat();
        game.Press(Strip);
        other.Say("오늘 밤에 길드 보스 잡으러 가실 분 계신가요?");
        game.Settle();

        game.Until(
            () =>
            {
                // Real time has to pass as well as game time, since the fonts arrive late.
                Thread.Sleep(1);
                var line = game.Find("ChatList").Children[^1].Require("Other");
                // The text must measure more than 300 before the bubble is compared with it, so a
                // narrow bubble round a line whose letters are still missing does not end the
                // wait.
                return line.Require<UILabel>("ChattingText").TextSize.X is > 300 and var width && line.Require<UISprite>("Bubble").Width > width;
            },
            "the bubble holds its line",
            seconds: 60);
    }

    private void Send(string text) => _game.Type("Chatting/Input", text, submit: true);

    /// <summary>
    /// Settles before returning, so that callers may check the screen at once, also for a line that
    /// must not appear.
    /// </summary>
    private void Say(string text, int tab = ChatRules.NormalTab)
    {
        _other.Say(text, tab);
        _game.Settle();
    }

    /// <summary>
    /// Joins through the request, logs in again and waits until the manager names the guild as its
    /// channel; a guild line sent earlier would have no channel to go to.
    /// </summary>
    private void JoinGuild()
    {
        _game.Succeed(WebConnector.Add<WWWJoinGuild>(), req => req.GuildName = GuildName);
        _game.LogInAgain();
        _game.Until(() => ChatManager.Instance._chatGuildChannel == GuildName, "the guild channel is joined");
    }
}
