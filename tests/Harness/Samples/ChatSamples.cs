/*
 * Shows the chat: the strip on the main screen, the popup with its channels, the guild's talk, a
 * user's card and the block list. Lines from others come from a second client on the harness
 * server, while the player's own are typed into the input. The block list is filled by blocking
 * that other user through the buttons.
 */
namespace Brimoth.Harness;

public sealed class ChatSamples : IScreenSamples
{
    private const string Strip = "Chatting/TransparencyButton";

    public IEnumerable<Sample> All =>
    [
        new("Strip", game => Talk(game, "I have been fighting the same slime since Tuesday, and by now I think that we are friends")),
        Sample.Reach<PopupChatting>("Talk", game =>
        {
            game.Press(Strip);
            Talk(game, "A long line goes on in a second row, and [FF0000]markup[-] stays as it was typed.");
            game.Type("Chatting/Input", "Hello, everyone!", submit: true);
        }),
        Sample.Reach<PopupChatting>("Channels", game => game.Press(Strip, "Chatting/Channel")) with
        {
            Unchecked = ["Close", "Channel", "ChanneRootChangeBtn", "BlockBtn", "ChattingRoot", "Send"],
        },
        Sample.Reach<PopupChatting>("Guild", TalkInGuild) with { Prepare = static call => call.JoinGuild() },
        Sample.Reach<PopupChatting>("Locked", game => game.Press(Strip)) with { Account = SampleAccount.New },
        Sample.Reach<PopupChattingUserInfo>("", game => game.Press(Strip, "Other/UserChatBtn")),
        Sample.Open<PopupChattingUserInfo>("OtherServer", popup => popup.InitPopup(
            new() { UserCode = "A", UserName = "Wanderer", Rank = "-", selectedGameServer = "2", Level = UserInformation.OtherServerLevel })),
        Sample.Open<PopupBlock>("Empty", popup => popup.InitPopup()),
        Sample.Reach<PopupBlock>("", game => game.Press(
            Strip, "Other/UserChatBtn", "ButtonGroup/BlockBtn", "ChattingUserInfo/Close", "Chatting/BlockBtn")),
    ];

    private static void TalkInGuild(HeadlessGame game)
    {
        // The guild channel needs a member, so the sample that uses this joins a guild in Prepare.
        game.Press(Strip, "ChannelRoot_Guild");
        game.Type("Chatting/Input", "Who is coming to the Market tonight?", submit: true);
    }

    private static void Talk(HeadlessGame game, string text)
    {
        var talker = game.Server.AddClient("talker", call => call.SetLevel(10)).JoinChat();
        // The talker moves to the channel that the game's own chat is on before he speaks, so that
        // his line goes where the player is listening.
        talker.Emit("SubscribeChannel", new ChatSocketIO.Packet.MoveChannel { afterChannel = ChatManager.Instance._chatChannel });
        talker.Say(text);
        // Gives the line time to arrive and be laid out.
        game.Settle();
    }
}
